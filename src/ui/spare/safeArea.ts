import { services } from '#engine';

/** The part of the screen that no notch or rounded corner hides, in pixels of the window. */
export interface SafeArea {
  screenWidth: number;
  screenHeight: number;
  safeAreaWidth: number;
  safeAreaHeight: number;
  safeAreaMarginTop: number;
  safeAreaMarginBottom: number;
  safeAreaMarginLeft: number;
  safeAreaMarginRight: number;
  safeAreaXOffset: number;
  safeAreaYOffset: number;
  designPxToScreenPxRatio: number;
}

/** No runtime tells its margins yet, so all of the screen counts as safe. */
export function measureSafeArea(): SafeArea {
  const { width, height, window } = services.screen;
  return {
    screenWidth: window.width,
    screenHeight: window.height,
    safeAreaWidth: window.width,
    safeAreaHeight: window.height,
    safeAreaMarginTop: 0,
    safeAreaMarginBottom: 0,
    safeAreaMarginLeft: 0,
    safeAreaMarginRight: 0,
    safeAreaXOffset: 0,
    safeAreaYOffset: 0,
    designPxToScreenPxRatio: Math.min(window.width / width, window.height / height),
  };
}
