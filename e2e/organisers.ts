import type { Page } from '@playwright/test';
import { ask, signIn } from '../jest/serviceClient';
import type { RootStackParams } from '../src/app/routes';
import type { Service } from '../service/start';
import { changeStorage, openRoute } from './phone';

type Screen = 'Todo' | 'Focus' | 'Countdown' | 'HabitTracker' | 'Timetable';

/** Opens a screen of the first account at a moment, without what floats over it. */
export async function openAt<Name extends Screen>(
  page: Page,
  service: Service,
  at: number,
  name: Name,
  params?: RootStackParams[Name],
): Promise<void> {
  service.clock.set(at);
  await page.clock.install({ time: at });
  await page.request.post('/api/auth/login', { data: service.accounts[0] });
  await page.goto('/');
  await changeStorage(page, { 'study-dock-hidden': '1' });
  await openRoute(page, name, params);
}

/** Asks the service as the first account would on another phone. */
export async function askAs(service: Service) {
  const { token } = await signIn(service);
  return (path: string, body?: unknown, method?: string) =>
    ask(service, path, { token, body, method });
}

/** How many requests have changed something. */
export const changesOf = (service: Service, path: string): number =>
  service.requests.filter(
    (sent) => sent.path === path && sent.method !== 'GET' && Number(sent.status) < 300,
  ).length;
