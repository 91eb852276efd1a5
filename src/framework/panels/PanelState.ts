/** The state of a panel, as the router keeps it. */
export enum PanelStateEnum {
  Loading = 'Loading',
  LoadFailure = 'LoadingFailure',
  LoadSuccess = 'LoadingSuccess',
  Showing = 'Showing',
  Showed = 'Showed',
  Hiding = 'Hiding',
  Hided = 'Hided',
}

export const PanelConst = {
  /** Seconds of a pop-up's tween. */
  PopTweenT: 0.2,
} as const;
