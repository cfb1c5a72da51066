import { startService, type Service, type ServiceOptions } from '../service/start';
import type { User } from '../service/state';
import { createPhone, type App } from './openApp';

// A change is looked for after a pause, which dozens of cases need not wait for.
jest.mock('../src/core/timeout', () => ({
  ...jest.requireActual<object>('../src/core/timeout'),
  delay: () => Promise.resolve(),
}));

export interface Change {
  method: string;
  /** As in the service's faults: a "*" at the end stands for any rest. */
  path: string;
  /** What is to be dispatched. The app's modules are new for each test: they are to be imported here. */
  begin: (user: User, dispatch: App['store']['dispatch']) => Promise<unknown>;
  /** What the service has of it. */
  left: (user: User) => unknown;
  /** The same, once the change was made a single time. */
  once: unknown;
}

type Outcome = { error?: { data?: { message?: string; inDoubt?: true } } };

/**
 * Whether each change is made once, and told as it is, when the service has it and only its answer is lost. The second
 * test meets a service that gives back in other forms what it was sent.
 */
export function testLostReplies(changes: Record<string, Change>): void {
  let service: Service;
  let app: App;
  let user: User;

  afterEach(async () => {
    app.end();
    await service.stop();
  });

  async function begin(change: Change, options?: ServiceOptions) {
    service = await startService(options);
    app = await createPhone(service).open();
    await app.signIn();
    user = service.state.users[app.store.getState().auth.user!._id!]!;
    const initiated = await change.begin(user, app.store.dispatch);
    return () => app.store.dispatch(initiated as never) as Promise<Outcome>;
  }

  test.each(Object.entries(changes))('%s whose answer is lost is no failure', async (_, change) => {
    const make = await begin(change);
    service.faults.add({ ...change, loseAnswer: true, times: 1 });
    expect((await make()).error).toBeUndefined();
    expect(change.left(user)).toEqual(change.once);
  });

  test.each(Object.entries(changes))(
    '%s is made once, though the connection breaks and it is tried again',
    async (_, change) => {
      const make = await begin(change, { hasOtherForms: true });
      service.faults.add({ ...change, loseAnswer: true, times: 1 });
      const mend = service.faults.add({ path: '*', refuse: true });
      const { error } = await make();
      expect(error?.data).toMatchObject({ inDoubt: true, message: expect.any(String) });
      mend();
      expect((await make()).error).toBeUndefined();
      expect(change.left(user)).toEqual(change.once);
    },
  );
}
