import { createStore } from '../src/app/store';
import { storage } from '../src/core/kv';
import { baseApi } from '../src/core/requests/baseApi';
import { emptyQueue } from './emptyQueue';
import { fakeService } from './fakeService';

/** The app's store on an empty phone, with the service that answers it. Close it after the test. */
export function openStore(answers: Parameters<typeof fakeService>[0]) {
  storage.clearAll();
  const service = fakeService({ 'GET /health': {}, ...answers });
  const store = createStore();
  return {
    store,
    service,
    async close() {
      store.dispatch(baseApi.util.resetApiState());
      emptyQueue();
      // The store tells its subscribers in the next frame.
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
}
