import { PanelStateEnum as State } from './PanelState';

/** Whether the router refuses a request for a panel, and what it writes to the log. */
export interface Verdict {
  readonly text: string;
  readonly level: 'log' | 'warn' | 'error';
  readonly isRefused: boolean;
}

type Verdicts = Readonly<Record<State | 'none', Verdict>>;

const go = (text: string, level: Verdict['level'] = 'log'): Verdict => ({ text, level, isRefused: false });
const refuse = (text: string, level: Verdict['level'] = 'error'): Verdict => ({ text, level, isRefused: true });

export const showVerdicts: Verdicts = {
  none: refuse('面板还没有加载，不能展示'),
  [State.Loading]: refuse('面板在加载中，不能展示'),
  [State.LoadFailure]: refuse('面板加载失败，不能展示'),
  [State.LoadSuccess]: go('面板已加载成功，将尝试展示面板'),
  [State.Showing]: refuse('面板正在展示中', 'log'),
  [State.Showed]: refuse('面板已展示', 'log'),
  [State.Hiding]: go('面板在隐藏中，将停止隐藏动画，并立即开始展示'),
  [State.Hided]: go('面板已隐藏，将重新展示'),
};

export const hideVerdicts: Verdicts = {
  none: refuse('面板还没有加载，不能隐藏'),
  [State.Loading]: refuse('面板在加载中，不能隐藏'),
  [State.LoadFailure]: refuse('面板加载失败，不能隐藏'),
  [State.LoadSuccess]: refuse('面板已加载成功，但未展示，不能隐藏'),
  [State.Showing]: go('面板在展示中（可能正在执行展示动画），将停止展示并立即隐藏'),
  [State.Showed]: go('面板已展示，将立即隐藏'),
  [State.Hiding]: go('面板正在隐藏中'),
  [State.Hided]: go('面板已隐藏'),
};

export const destroyVerdicts: Verdicts = {
  none: refuse('当前面板还不存在（建议检查为什么此时触发销毁方法）'),
  [State.Loading]: go('面板在加载中时，将销毁面板资源（建议检查为什么此时触发了销毁方法）', 'warn'),
  [State.LoadFailure]: go('面板加载已经失败，将销毁面板资源'),
  [State.LoadSuccess]: go('面板加载已经成功（但无后续操作），将销毁面板资源'),
  [State.Showing]: go(
    '面板在展示中（可能正在执行展示动画），将销毁面板资源（建议检查为什么此时触发了销毁方法）',
    'warn',
  ),
  [State.Showed]: go('面板已展示，将销毁面板资源（建议检查为什么此时触发了销毁方法）', 'warn'),
  [State.Hiding]: go(
    '面板在隐藏中（可能正在执行隐藏动画），将销毁面板资源（建议检查为什么此时触发了销毁方法）',
    'warn',
  ),
  [State.Hided]: go('面板已隐藏，将销毁面板资源'),
};
