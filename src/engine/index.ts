/** The engine's API. The game imports from here only. */
export * from './assets/Assets';
export * from './assets/checkPrefab';
export * from './assets/Prefab';
export * from './assets/pictureManifest';
export * from './controls/Button';
export * from './controls/EditBox';
export * from './controls/Handler';
export * from './controls/ScrollView';
export * from './controls/Slider';
export * from './controls/TextField';
export * from './controls/Toggle';
export * from './controls/ToggleGroup';
export * from './controls/VirtualList';
export {
  Component,
  type ComponentClass,
  type ConcreteComponentClass,
  methodOf,
  settingsOf,
} from './core/Component';
export * from './core/copy';
export * from './core/Director';
export * from './core/Emitter';
export { guarded, reportError, setErrorHandler, warnOnce } from './core/errors';
export * from './core/join';
export * from './core/listenTo';
export * from './core/math';
export * from './core/Node';
export * from './core/once';
export * from './core/random';
export * from './core/Screen';
export * from './core/scene';
export * from './core/services';
export { Task } from './core/Task';
export type { Timer, TimerOptions } from './core/Timer';
export * from './core/transform';
export * from './core/WallClock';
export * from './motion/Clip';
export * from './motion/ClipPlayer';
export * from './motion/easing';
export * from './motion/motions';
export * from './motion/path';
export * from './motion/Skeleton';
export * from './motion/SkeletonData';
export * from './motion/Tween';
export { takersAt } from './touch/hitTest';
export * from './touch/Touch';
export * from './touch/TouchBlocker';
export * from './touch/TouchDispatcher';
export * from './touch/TouchPart';
export * from './touch/WayOut';
export * from './widgets/Box';
export * from './widgets/Digits';
export * from './widgets/Drawable';
export * from './widgets/EdgeAlign';
export * from './widgets/Label';
export * from './widgets/Layout';
export * from './widgets/Mask';
export * from './widgets/Particles';
export * from './widgets/Picture';
export * from './widgets/ProgressBar';
export * from './widgets/RichText';
export { escapeRichText } from './widgets/richTextParser';
export * from './widgets/Sprite';
export * from './widgets/TextLayout';
export * from './widgets/Video';
export * from './widgets/VideoPlayer';
