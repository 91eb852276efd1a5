import { Button, type ComponentClass, type NodeSpec, ref } from '#engine';

/** Binds a button to a method of the prefab's panel, where the button's name doesn't do it. */
export function calling(button: NodeSpec, panel: ComponentClass, handler: string): NodeSpec {
  const call = { target: ref('/'), component: panel.className, handler };
  const components = button.components?.map((spec) =>
    spec.kind.prototype instanceof Button || spec.kind === Button
      ? { ...spec, settings: { ...spec.settings, handlers: [call] } }
      : spec,
  );
  return { ...button, components };
}
