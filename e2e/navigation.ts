import type { Page } from '@playwright/test';
import type { NavigationContainerRef, ParamListBase } from '@react-navigation/native';

declare global {
  interface Window {
    appNavigation: NavigationContainerRef<ParamListBase>;
  }
}

/** Gives the journey the app's navigation, by the door that the library leaves open for such tools. */
export const holdNavigation = (page: Page) =>
  page.addInitScript(() =>
    Object.defineProperty(window, 'REACT_NAVIGATION_DEVTOOLS', {
      // A journey may ask for it twice.
      configurable: true,
      get: () => ({ set: (ref: Window['appNavigation']) => (window.appNavigation = ref) }),
      set() {},
    }),
  );

/** After `holdNavigation`; nothing until the app has started. */
export const screenInFront = (page: Page) =>
  page.evaluate(() => (window as Partial<Window>).appNavigation?.getCurrentRoute()?.name);

/** Opens a screen in the running app, as another screen would. */
export const navigate = (page: Page, name: string, params?: object) =>
  page.evaluate((payload) => window.appNavigation.dispatch({ type: 'NAVIGATE', payload }), {
    name,
    params,
  });
