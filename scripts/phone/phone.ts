/*
 * Runs the app's script in a context of its own and plays the phone around it: timers, network,
 * drawing and touch. React hands over a finished tree in `completeRoot`, which marks the screen as
 * not drawn; `draw` lays it out and tells views that have moved, which can make React hand over
 * another. Timers and drawing wait for `pass`, the loop that brings them into order, so opening,
 * pressing and scrolling each end with it. The clock `now` belongs to the module, so phones
 * started one after the other go on from the same time.
 */
import { createContext, runInContext, type Script } from 'node:vm';
import { expo } from '../../app.json';
import { layOut } from './layout';
import { createGlobals, createModules } from './native';
import { textOf, viewsIn, type Props, type View } from './view';

// The phone and the service share a clock that only `pass` moves, so a busy machine changes nothing.
process.env.TZ = 'Asia/Kolkata';
/**
 * This is 04:30 in UTC. From here the clock only goes forward.
 */
let now = Date.parse('2027-03-04T10:00+05:30');
Date.now = () => now;

/** Takes from Node's engine what the phone's lacks, and gives it the phone's clock. */
const ENGINE = `
  delete Array.prototype.toSorted;
  delete Array.fromAsync;
  delete Object.groupBy;
  delete Map.groupBy;
  for (const name of Object.getOwnPropertyNames(globalThis.Iterator?.prototype ?? {}))
    delete Iterator.prototype[name];
  for (const name of ['PluralRules', 'RelativeTimeFormat', 'ListFormat', 'Segmenter'])
    delete Intl[name];
  globalThis.Date = class extends Date {
    static now = nativePerformanceNow;
    constructor(...args) {
      super(...(args.length > 0 ? args : [nativePerformanceNow()]));
    }
  };
`;

type Work = (...args: unknown[]) => void;
type EventHandler = (handle: unknown, type: string, event: Props) => void;
export type Phone = ReturnType<typeof startPhone>;

/** Starts the app for the user whom the cookie signs in. All requests go to `service`. */
export function startPhone(app: Script, service: string, cookie: string) {
  const errors: string[] = [];
  const timers = new Map<number, { due: number; work: () => void }>();
  const requests = new Map<number, AbortController>();
  // Getters for the modules that the app registers to be called from outside.
  const callable: Record<string, () => Props> = {};
  const root = createView('Root');
  let isDrawn = true;
  let lastTimer = 0;
  let navigation: Props | undefined;
  // Until React registers its handler, events go nowhere.
  let handleEvent: EventHandler = () => {};

  /** Keeps the lines that say what happened and where. */
  function report(error: string) {
    // What React has caught is told a second time.
    if (error.startsWith('console.error')) return;
    // Of what remains, three lines are kept: for a stack with a message of one line, the message
    // and the two innermost calls.
    const lines = error
      .split('\n')
      .filter((line) => line.trim() && !line.startsWith('This error is'));
    errors.push(lines.slice(0, 3).join(' '));
  }
  // What the app throws becomes an entry in `errors` and doesn't stop the loop in `pass`.
  function attempt(work: () => unknown) {
    try {
      work();
    } catch (error) {
      report(String((error as Error).stack));
    }
  }
  // The parts of the event travel as one array, not as separate arguments.
  const emit = (name: string, ...body: unknown[]) =>
    attempt(() => callable.RCTDeviceEventEmitter!().emit(name, body));
  // The handle sits in the family, so an event reaches React even through a view that has been
  // replaced since.
  const send = ({ family }: View, type: string, event: Props = {}) =>
    attempt(() => handleEvent(family.handle, type, event));

  // A delay of 0 counts as 1. Otherwise a timer that keeps setting itself anew would hold the
  // clock still, and `pass` would never reach its end.
  function setTimer(work: Work, delay = 0, args: unknown[] = [], id = ++lastTimer) {
    timers.set(id, { due: now + (delay > 0 ? delay : 1), work: () => work(...args) });
    return id;
  }
  function repeat(work: Work, delay?: number, ...args: unknown[]) {
    const id = setTimer(function again() {
      // Set again under the same id before the work runs, so that work which clears its own
      // interval really ends it.
      setTimer(again, delay, [], id);
      work(...args);
    }, delay);
    return id;
  }
  const stopTimer = (id: number) => timers.delete(id);

  async function request(
    method: string,
    url: string,
    id: number,
    headers: [string, string][],
    { string: body }: Props,
  ) {
    const controller = new AbortController();
    // Entered before the first `await`, so `pass` sees the request at once and waits for it.
    requests.set(id, controller);
    // The host that the app asked for is dropped; path and query go to the given service.
    const { pathname, search } = new URL(url);
    try {
      const answer = await fetch(service + pathname + search, {
        ...{ method, body, signal: controller.signal },
        headers: [...headers, ['Cookie', cookie]],
      });
      const text = await answer.text();
      // An answer costs 20 ms of the phone's time, however long it really took: three of them move
      // the clock by 60.
      now += 20;
      // React Native expects status, data and end in this order. A null at the end means success;
      // a failed or aborted request tells just the end, with the error's text.
      emit('didReceiveNetworkResponse', id, answer.status, Object.fromEntries(answer.headers), url);
      emit('didReceiveNetworkData', id, { blobId: text, offset: 0, size: text.length });
      emit('didCompleteNetworkResponse', id, null);
    } catch (error) {
      emit('didCompleteNetworkResponse', id, String(error));
    }
    // Removed after the events, which may already have begun further requests.
    requests.delete(id);
  }

  /** What React draws with. It never changes a view, but replaces it. */
  const renderer = {
    createNode: (_tag: number, name: string, _root: number, props: Props, handle: unknown) =>
      replace(createView(name, handle), props),
    cloneNode: (view: View) => replace(view, {}, view.children),
    cloneNodeWithNewProps: (view: View, props: Props) => replace(view, props, view.children),
    // Starts without children; React adds them with `appendChild`. `replace` copies the list it is
    // given, so adding never changes the older view.
    cloneNodeWithNewChildren: (view: View) => replace(view),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props) => replace(view, props),
    createChildSet: () => [],
    appendChild(parent: View, child: View) {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (children: View[], child: View) => void children.push(child),
    completeRoot(_tag: number, children: View[]) {
      // The root object itself stays the same, so the `root` handed to callers always shows the
      // latest tree.
      root.children = children;
      isDrawn = false;
    },
    dispatchCommand(view: View, command: string, [value]: unknown[]) {
      // Only the pager's commands are followed. Its page is kept in the family, and the app is
      // told of the choice as if the pager had moved.
      if (!command.startsWith('setPage')) return;
      view.family.page = Number(value);
      isDrawn = false;
      send(view, 'topPageSelected', { position: value });
    },
    registerEventHandler: (handler: EventHandler) => void (handleEvent = handler),
    sendAccessibilityEvent() {},
    setIsJSResponder() {},
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_getCurrentEventPriority: () => 32,
  };

  const modules = createModules({
    ...{ request, report, later: setTimer },
    abort: (id) => requests.get(id)?.abort(),
  });
  // For a module that isn't there, React Native expects null.
  const getModule = (name: string) => modules[name] ?? null;
  const context: Props = createContext({
    ...createGlobals(),
    ...{ TextEncoder, atob, btoa, queueMicrotask },
    setTimeout: (work: Work, delay?: number, ...args: unknown[]) => setTimer(work, delay, args),
    setInterval: repeat,
    clearTimeout: stopTimer,
    clearInterval: stopTimer,
    // Only the end of each movement is looked at, so few frames will do.
    requestAnimationFrame: (work: Work) => setTimer(() => work(now), 100),
    cancelAnimationFrame: stopTimer,
    nativeFabricUIManager: renderer,
    nativeLoggingHook() {},
    nativePerformanceNow: () => now,
    nativeModuleProxy: new Proxy({}, { get: (_, name) => getModule(String(name)) }),
    __turboModuleProxy: getModule,
    RN$Bridgeless: true,
    // The getter is kept and not called yet, so the module is made when the first event needs it.
    RN$registerCallableModule: (name: string, get: () => Props) => void (callable[name] = get),
    RN$LegacyInterop_UIManager_getConstants: () => ({ ViewManagerNames: [] }),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => ({}),
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
    // The navigation library offers itself to tools.
    REACT_NAVIGATION_DEVTOOLS: { set: (container: Props) => void (navigation = container) },
  });
  // Has to come before the app, whose code may take hold of `Date` and look for functions while it
  // loads.
  runInContext(ENGINE, context);
  attempt(() => app.runInContext(context));
  attempt(() => context.RN$AppRegistry.runApplication(expo.name, { rootTag: 1, fabric: true }));

  /** Draws a frame, and tells the views that have moved. */
  function draw() {
    now += 16;
    // Set before the events are sent: if one of them makes React hand over a new tree, this turns
    // false again and another frame follows.
    isDrawn = true;
    for (const view of layOut(root)) {
      if (view.props.onLayout) send(view, 'topLayout', { layout: view.family.frame });
    }
  }

  /** Lets time pass, in milliseconds, until all that was begun meanwhile is answered and drawn. */
  async function pass(time: number) {
    const end = now + time;
    for (;;) {
      // Gives Node a real turn, in which promises and answers from the network come in. The
      // phone's clock stands still meanwhile.
      await new Promise(setImmediate);
      // Drawing and answers move the clock too, and may take it past `end`. Frames alone use up
      // these 20 seconds after 1250 rounds of 16 ms.
      if (now > end + 20_000) throw new Error('It never stops drawing or asking the service.');
      // Open requests go first, then drawing, then timers, so a timer's work finds answers and
      // layout in place.
      if (requests.size > 0) continue;
      if (!isDrawn) {
        draw();
        continue;
      }
      // Without timers this is Infinity, which ends the loop.
      const next = Math.min(...[...timers.values()].map(({ due }) => due));
      if (next > end) break;
      // Of timers due at the same time, the one set first runs first, since a Map keeps that
      // order.
      const [id, { work }] = [...timers].find(([, { due }]) => due === next)!;
      // Removed before its work runs, because an interval sets itself again under this id.
      timers.delete(id);
      // Frames and answers may have moved the clock past the due time, and it must not go back.
      now = Math.max(now, next);
      attempt(work);
    }
    now = Math.max(now, end);
  }

  return {
    errors,
    root,
    pass,
    async open(name: string, params?: object) {
      // If the app has offered no navigation, the call throws and ends up in `errors`.
      attempt(() =>
        navigation!.dispatch({ type: 'NAVIGATE', payload: { name, params, pop: true } }),
      );
      await pass(1000);
    },
    /** Presses the button with this label or text. */
    async press(label: string) {
      // A label wins over the text, and of several matches the last is pressed. A missing button
      // throws to the caller, unlike errors within the app.
      const button = viewsIn(root).findLast(
        (view) =>
          view.props.accessible && (view.props.accessibilityLabel ?? textOf(view)) === label,
      );
      if (!button) throw new Error(`There is no button "${label}".`);
      send(button, 'topClick');
      await pass(1000);
    },
    async scroll(view: View, y: number) {
      const content = view.children[0]!.box!;
      // With content of 1000 in a view of 600, a y of 700 becomes 400. Content that is shorter
      // than the view stays at 0.
      view.family.scroll.y = Math.min(y, Math.max(0, content.height - view.box!.height));
      // React hands over no new tree for this, but the boxes depend on the scroll offset and must
      // be placed again.
      isDrawn = false;
      send(view, 'topScroll', {
        ...{ contentOffset: view.family.scroll, contentSize: content, layoutMeasurement: view.box },
      });
      await pass(300);
    },
  };
}

/**
 * The family is shared by all later versions of a view and holds what must outlast them: handle,
 * scroll offset, page and frame.
 */
function createView(viewName: string, handle?: unknown): View {
  return { family: { viewName, handle, scroll: { x: 0, y: 0 }, page: 0 }, props: {}, children: [] };
}

function replace({ family, props }: View, changed: Props = {}, children: View[] = []) {
  // React takes a property away by passing null, so null and undefined drop out here, while 0 and
  // false stay.
  const merged = Object.entries({ ...props, ...changed }).filter(([, value]) => value != null);
  return {
    family,
    props: Object.fromEntries(merged),
    children: [...children],
    // By this the code for a second thread knows the phone's own objects.
    REANIMATED_MAGIC_KEY: true,
  };
}
