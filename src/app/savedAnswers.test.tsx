import { createPhone, until, type App } from '../../jest/openApp';
import { deckRoute } from '../../service/data/decks';
import { startService, type Service } from '../../service/start';
import type { Question, QuizMeta } from '../api/shapes/questions';
import { metaFromPayload } from '../questions/question';

const SAVE = '/quiz/save-attempts-batch';
const HISTORY = '/profile/test-history';
const deck = deckRoute('Four questions');

let service: Service;
let phone: ReturnType<typeof createPhone>;
let app: App;

beforeEach(async () => {
  service = await startService({ data: 'decks', oneSessionPerUser: true });
  phone = createPhone(service);
  app = await phone.open();
  await app.signIn();
});

afterEach(async () => {
  app.end();
  await service.stop();
});

const recordsOf = (account = service.accounts[0]) =>
  Object.values(service.state.users).find(({ profile }) => profile.email === account.email)?.exams[
    deck.dataName
  ];
const answers = () => recordsOf()?.answers.map(({ selectedAnswer }) => selectedAnswer) ?? [];
const tests = () => recordsOf()?.tests ?? [];

async function loadDeck() {
  const { questionsApi } = await import('../api/questionsApi');
  const { data } = await app.store.dispatch(
    questionsApi.endpoints.getQuestionsById.initiate(
      { collectionName: deck.collectionName, id: deck.subTopicId, dataName: deck.dataName },
      { forceRefetch: true, subscribe: false },
    ),
  );
  const payload = data!.data!;
  return { questions: payload.subTopicData as Question[], meta: metaFromPayload(payload, deck) };
}

/** An open deck, reduced to its answers and bookmarks. */
async function openDeck() {
  const { useAttemptQueue } = await import('../questions/useAttemptQueue');
  const { useQuestionBookmarks } = await import('../questions/useQuestionBookmarks');
  const { createAttempt } = await import('../questions/attempts');
  const { userId } = await import('../core/session/authSlice');
  const { questions, meta } = await loadDeck();
  const { result, unmount } = app.renderHook(
    () => {
      const queue = useAttemptQueue();
      return { queue, ...useQuestionBookmarks(meta, queue) };
    },
    { wrapper: app.wrapper },
  );
  return {
    questions,
    close: unmount,
    isSaved: (question = questions[0]!) => result.current.isBookmarked(question),
    async toggle(question = questions[0]!) {
      result.current.toggle(question);
      await result.current.queue.drain();
    },
    answer(selectedAnswer: number, isCorrect = false) {
      const { queue } = result.current;
      queue.addAttempt(
        createAttempt(questions[0]!, meta, {
          userId: userId(app.store.getState().auth.user),
          selectedAnswer,
          isCorrect,
          timeSpentMs: 1000,
          source: 'practice',
        }),
      );
      return queue;
    },
  };
}

describe('bookmarks', () => {
  const savedItems = () => Object.keys(recordsOf()?.bookmarks ?? {}).length;

  test('a bookmark removed on another phone shows as removed, and one tap sets it again', async () => {
    const first = await openDeck();
    await first.toggle();
    await until(() => first.isSaved());
    expect(savedItems()).toBe(1);

    const { bookmarkApi } = await import('../api/bookmarkApi');
    const flip = { questionId: first.questions[0]!._id } as never;
    await app.store.dispatch(bookmarkApi.endpoints.toggleBookmark.initiate(flip));
    await jest.advanceTimersByTimeAsync(1);
    const second = await openDeck();
    expect(second.isSaved()).toBe(false);
    await until(() => !first.isSaved());
    await second.toggle();
    expect(savedItems()).toBe(1);
  });

  test('a deck loaded while a bookmark flip is queued shows the flipped bookmark', async () => {
    const first = await openDeck();
    service.faults.add({ path: SAVE, refuse: true });
    await first.toggle();
    await jest.advanceTimersByTimeAsync(1);
    const second = await openDeck();
    expect(second.isSaved()).toBe(true);
    expect(savedItems()).toBe(0);
  });

  test('a refused bookmark flip isn’t undone by a list that is read at that moment', async () => {
    const { bookmarkApi } = await import('../api/bookmarkApi');
    const { toggle, isSaved } = await openDeck();
    await toggle();
    const asked = { userId: app.store.getState().auth.user!._id!, itemType: 'mcq' } as const;
    const list = app.store.dispatch(bookmarkApi.endpoints.getBookmarkedQuestions.initiate(asked));
    await list;
    await jest.advanceTimersByTimeAsync(1);
    service.faults.add({ path: SAVE, status: 500, times: 1 });
    const toggled = toggle();
    await jest.advanceTimersByTimeAsync(1);
    await toggled;
    await jest.advanceTimersByTimeAsync(100);
    expect(isSaved()).toBe(false);
    await until(() => savedItems() === 0);
    list.unsubscribe();
  });

  test('a bookmark flip that arrived without an answer is not sent twice', async () => {
    const { getQueueLength } = await import('../core/offline/queueStore');
    const { toggle, isSaved } = await openDeck();
    service.faults.add({ path: SAVE, times: 1, loseAnswer: true });
    await toggle();
    expect([savedItems(), getQueueLength()]).toEqual([1, 1]);
    await until(() => getQueueLength() === 0);
    expect([savedItems(), isSaved()]).toEqual([1, true]);
  });

  test('a removal in doubt when another phone signs in stays one', async () => {
    const { getQueueLength } = await import('../core/offline/queueStore');
    const { toggle } = await openDeck();
    await toggle();
    service.faults.add({ path: SAVE, times: 1, loseAnswer: true });
    await toggle();
    expect([savedItems(), getQueueLength()]).toEqual([0, 1]);
    await createPhone(service).signIn();
    await app.whoAmI();
    await until(() => app.store.getState().auth.user === null);
    await app.signIn();
    await until(() => getQueueLength() === 0);
    expect(savedItems()).toBe(0);
  });

  const LIST = '/bookmarks/questions';
  test.each([
    { when: 'at once' },
    { when: 'once the service can be reached', fault: { path: '*', refuse: true, times: 2 } },
    { when: 'once the saved ones can be read', fault: { path: LIST, status: 500, times: 2 } },
    { when: 'also if the app ends before', fault: { path: LIST, delayMs: 300, times: 1 } },
  ])(
    'a saved question whose deck doesn’t tell so stays saved, a new one is saved: $when',
    async ({ when, fault }) => {
      const { getQueueLength } = await import('../core/offline/queueStore');
      const deck = await openDeck();
      const [first, second] = deck.questions.map(({ _userStatus, ...question }) => question);
      await deck.toggle();
      // Marks are lost with a sign-out.
      app.store.dispatch({ type: 'baseApi/resetApiState' });
      await until(() => !deck.isSaved(first));
      if (fault) service.faults.add(fault);
      const before = service.requests.length;
      const tapped = Promise.all([deck.toggle(first), deck.toggle(second)]);
      await until(() => deck.isSaved(first) && deck.isSaved(second));
      if (when.includes('ends')) {
        await until(() => service.requests.slice(before).some(({ path }) => path === LIST));
        app.end();
        app = await phone.open();
        await app.whoAmI();
      } else await tapped;
      await until(() => savedItems() === 2 && getQueueLength() === 0);
      await jest.advanceTimersByTimeAsync(30_000);
      expect(savedItems()).toBe(2);
    },
  );

  test('queued bookmark flips read the saved bookmarks once, and all arrive', async () => {
    const { getQueueLength } = await import('../core/offline/queueStore');
    const { toggle, questions } = await openDeck();
    const open = service.faults.add({ path: SAVE, refuse: true });
    for (const question of questions) await toggle(question);
    await toggle(questions[0]);
    expect(getQueueLength()).toBe(questions.length + 1);
    const before = service.requests.length;
    open();
    await until(() => getQueueLength() === 0);
    expect(savedItems()).toBe(questions.length - 1);
    const sent = service.requests.slice(before);
    const asked = sent.filter(({ path }) => path === '/bookmarks/questions');
    expect(asked).toHaveLength(1);
  });

  test('a bookmark that is set again while the saved ones are being read stays set', async () => {
    const { getQueueLength } = await import('../core/offline/queueStore');
    const { toggle } = await openDeck();
    await toggle();
    const open = service.faults.add({ path: SAVE, refuse: true });
    await toggle();
    const before = service.requests.length;
    service.faults.add({ path: '/bookmarks/questions', delayMs: 300, times: 1 });
    open();
    const isReading = () =>
      service.requests.slice(before).some(({ path }) => path === '/bookmarks/questions');
    await until(isReading);
    await toggle();
    await until(() => getQueueLength() === 0);
    expect(savedItems()).toBe(1);
  });

  test('a card that the service deals as not bookmarked loses its bookmark on this phone', async () => {
    const { questionsApi } = await import('../api/questionsApi');
    const { isUnsaved, setMarks } = await import('../questions/bookmarkMarks');
    const asked = { scope: 'all', dataName: deck.dataName, skipBookmarked: true } as const;
    const { initiate } = questionsApi.endpoints.getBatchFlashCards;
    const deal = async () => (await app.store.dispatch(initiate(asked))).data?.data?.cards ?? [];
    const [card] = await deal();
    app.store.dispatch(setMarks({ [card!._id]: { isBookmarked: true, markedAt: Date.now() } }));
    await jest.advanceTimersByTimeAsync(1);
    await deal();
    expect(isUnsaved(app.store.getState(), card!._id)).toBe(true);
  });

  test('a refused bookmark does not keep the deck open; a dialog names the deck, and the bookmark is rolled back', async () => {
    const { currentDialog } = await import('../core/dialog');
    const { toggle, isSaved } = await openDeck();
    service.faults.add({ path: SAVE, status: 400 });
    await toggle();
    expect(isSaved()).toBe(true);
    await until(() => currentDialog() !== null);
    expect(currentDialog()?.message).toBe('A bookmark in “Four questions” stays as it was.');
    await until(() => !isSaved());
  });

  test('bookmarks shown for one user are cleared for the next', async () => {
    await (await openDeck()).toggle();
    await app.signIn(service.accounts[1]);
    expect(app.store.getState().bookmarkMarks).toEqual({});
    app.end();
    app = await phone.open();
    expect(app.store.getState().bookmarkMarks).toEqual({});
  });
});

describe('when the account signs in on another phone', () => {
  const wait = async () => {
    const { answer } = await openDeck();
    service.faults.add({ path: SAVE, refuse: true, times: 2 });
    await answer(1).drain();
    answer(2);
    await createPhone(service).signIn();
    // The next request, whichever it is, learns that the session was replaced.
    await app.whoAmI();
    await until(() => app.store.getState().auth.user === null);
    expect(answers()).toEqual([]);
  };

  test.each([
    ['the phone stays on', async () => {}],
    [
      'the app ends',
      async () => {
        app.end();
        app = await phone.open();
      },
    ],
  ])('answers that wait go out with the next sign-in, also when %s', async (_, meanwhile) => {
    await wait();
    await meanwhile();
    await app.signIn();
    await until(() => answers().length === 2);
    expect(answers()).toEqual([1, 2]);
  });

  test('an answer in flight at that moment is saved before later answers', async () => {
    const { answer } = await openDeck();
    service.faults.add({ path: SAVE, delayMs: 300, times: 1 });
    answer(1).drainQuietly();
    await until(() => service.requests.some(({ path }) => path === SAVE));
    answer(2);
    await createPhone(service).signIn();
    await app.whoAmI();
    const { kv } = await import('../core/kv');
    await until(() => kv.getRecords('offline.queue.v1').length === 2);
    await app.signIn();
    await until(() => answers().length === 2);
    expect(answers()).toEqual([1, 2]);
  });

  test('an answer in flight at that moment survives the end of the app', async () => {
    const { answer } = await openDeck();
    service.faults.add({ path: SAVE, delayMs: 300, refuse: true, times: 1 });
    answer(1).drainQuietly();
    await until(() => service.requests.some(({ path }) => path === SAVE));
    await createPhone(service).signIn();
    await app.whoAmI();
    await until(() => app.store.getState().auth.user === null);
    await jest.advanceTimersByTimeAsync(1);
    app.end();
    app = await phone.open();
    await app.signIn();
    await until(() => answers().length > 0);
    expect(answers()).toEqual([1]);
  });

  test('queued answers are neither sent nor deleted when another user signs in', async () => {
    await wait();
    await app.signIn(service.accounts[1]);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(answers()).toEqual([]);
    await app.signIn();
    await until(() => answers().length > 0);
    expect(answers()).toEqual([1]);
    expect(recordsOf(service.accounts[1])?.answers ?? []).toEqual([]);
  });
});

test('correct answers in doubt count once, even if the check for them fails at first', async () => {
  const { getQueueLength } = await import('../core/offline/queueStore');
  const { answer } = await openDeck();
  service.faults.add({ path: SAVE, loseAnswer: true, times: 1 });
  service.faults.add({ path: '/quiz/power-check', refuse: true, times: 2 });
  await answer(1, true).drain();
  expect(getQueueLength()).toBe(1);
  await until(() => getQueueLength() === 0);
  expect(answers()).toEqual([1]);
});

test('a queued write that the service always refuses does not block the answers behind it', async () => {
  const { getQueueLength } = await import('../core/offline/queueStore');
  const { enqueueMutation } = await import('../core/offline/writeQueue');
  service.faults.add({ path: '/study-progress/toggle', status: 401, message: 'Not authorized' });
  enqueueMutation({ url: '/study-progress/toggle', method: 'POST', body: {} });
  const { answer } = await openDeck();
  await answer(1).drain();
  await until(() => getQueueLength() === 0);
  expect(answers()).toEqual([1]);
  expect(app.store.getState().auth.user).not.toBeNull();
});

describe('a test', () => {
  async function openTest(own: Partial<QuizMeta> = {}) {
    const { TestRunnerView } = await import('../features/practise/testRunner/TestRunnerView');
    const { inScreen } = await import('../../jest/inScreen');
    const { questions, meta } = await loadDeck();
    const view = app.render(
      <TestRunnerView
        questions={questions}
        meta={{ ...meta, ...own }}
        title="Capitals"
        onExit={() => {}}
        onPracticeWrong={() => {}}
      />,
      { wrapper: inScreen(app).wrapper },
    );
    return { ...view, button: (name: string) => view.getByRole('button', { name }) };
  }

  async function submit({ button }: Awaited<ReturnType<typeof openTest>>) {
    const { currentDialog, dialog } = await import('../core/dialog');
    app.fireEvent.press(button('Submit'));
    void currentDialog()?.onConfirm?.();
    dialog.close();
  }

  test.each([
    ['its answers are on their way', SAVE, 1],
    ['its answers are on their way a second time', SAVE, 2],
    ['the test itself is on its way', HISTORY, 1],
  ])('ended while %s arrives once and is not offered again', async (_, path, times) => {
    service.faults.add({ path, delayMs: 200, refuse: true, times: 1 });
    const test = await openTest();
    app.fireEvent.press(test.getByText('Patna'));
    await submit(test);
    await until(() => service.requests.filter((sent) => sent.path === path).length === times);

    app.end();
    app = await phone.open();
    await app.whoAmI();
    await until(() => tests().length > 0);
    expect(answers()).toHaveLength(1);
    expect(tests()).toMatchObject([{ correctCount: 1 }]);
    expect((await openTest()).queryByText('Resume previous session?')).toBeNull();
  });

  test('is saved although the service fails when the connection returns', async () => {
    const sent = () => service.requests.filter(({ path }) => path === HISTORY).length;
    service.faults.add({ path: HISTORY, refuse: true, times: 1 });
    service.faults.add({ path: HISTORY, status: 500, times: 1 });
    const test = await openTest();
    app.fireEvent.press(test.getByText('Patna'));
    await submit(test);
    await until(() => sent() === 2);
    app.end();
    app = await phone.open();
    await app.whoAmI();
    await until(() => tests().length > 0);
    expect(sent()).toBe(3);
  });

  test('that is refused repeatedly is reported in a dialog, from which it can be sent again', async () => {
    const { currentDialog } = await import('../core/dialog');
    const mends = [HISTORY, SAVE].map((path) => service.faults.add({ path, status: 400 }));
    const test = await openTest();
    app.fireEvent.press(test.getByText('Patna'));
    await submit(test);
    test.unmount();
    await until(() => currentDialog()?.title?.includes('couldn’t be saved') === true);
    for (const mend of mends) mend();
    currentDialog()?.onConfirm?.();
    await until(() => tests().length === 1 && answers().length === 1);
  });

  test.each([
    ['counts for whoever began it', 0, 1],
    ['never counts for the next user', 1, 0],
  ])('submitted after its session has ended %s', async (_, next, count) => {
    const test = await openTest();
    app.fireEvent.press(test.getByText('Patna'));
    await createPhone(service).signIn();
    await app.whoAmI();
    await until(() => app.store.getState().auth.user === null);
    // Dismisses the notice "Signed out".
    (await import('../core/dialog')).dialog.close();
    if (next) await app.signIn(service.accounts[next]);
    await jest.advanceTimersByTimeAsync(100);
    await submit(test);
    await until(() => test.queryByText(/^Score /) !== null);
    if (!next) await app.signIn();
    await until(() => tests().length === count && answers().length === count);
    const sent = service.requests.filter(({ path }) => path === SAVE || path === HISTORY);
    expect(sent).toHaveLength(2 * count);
  });

  test('left unfinished is offered to its own user only', async () => {
    const test = await openTest();
    app.fireEvent.press(test.getByText('Patna'));
    test.unmount();
    await app.signIn(service.accounts[1]);
    expect((await openTest()).queryByText('Resume previous session?')).toBeNull();
    await app.signIn();
    expect((await openTest()).getByText('Resume previous session?')).toBeTruthy();
  });

  test('of mixed questions finds its own history, and the subtopic’s tests stay among themselves', async () => {
    const { profileApi } = await import('../api/profileApi');
    const { userId } = await import('../core/session/authSlice');
    const mixed = { subTopicId: 'custom-test', mainTopic: '', topic: 'Mixed', subTopic: '' };
    const test = await openTest(mixed);
    await submit(test);
    await until(() => tests().length > 0);
    const { meta } = await loadDeck();
    const historyOf = async ({ subTopicId, mainTopic, topic, type }: QuizMeta) => {
      const asked = {
        userId: userId(app.store.getState().auth.user),
        subTopicId,
        mainTopic,
        topic,
        type,
      };
      const { data } = await app.store.dispatch(
        profileApi.endpoints.getTestHistory.initiate(asked),
      );
      return data?.data;
    };
    expect(await historyOf(meta)).toEqual([]);
    expect(await historyOf({ ...meta, ...mixed })).toHaveLength(1);
  });
});
