import { useStore } from 'react-redux';
import { focusApi } from '../api/focusApi';

/** Reads the focus logs from the store: after a request, a component may not have rendered with the newest ones yet. */
export function useNewestLogs() {
  const store = useStore();
  return () => focusApi.endpoints.getFocusLogs.select()(store.getState() as never).data;
}
