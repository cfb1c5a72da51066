import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { copyWithStructuralSharing } from '@reduxjs/toolkit/query';
import { AUTH_USER_KEY, type ExamContext } from '../examScope';
import { kv, tryStore } from '../kv';

/** The user as the service sends it; every field is kept, also those that no screen reads. */
export interface AuthUser {
  _id?: string;
  id?: string;
  name?: string;
  email?: string;
  role?: string;
  selectedExam?: ExamContext | null;
}

export interface AuthState {
  user: AuthUser | null;
  /** The access token: in memory only, never written to the phone. */
  token: string | null;
  /** Raised by each exam switch; the navigation stack is built anew when it changes. */
  examEpoch: number;
}

/** The empty text when there is nobody. */
export const userId = (user: AuthUser | null | undefined): string =>
  String(user?._id || user?.id || '');

/** The phone may hold anything: a record that names nobody signs nobody in. */
function storedUser(): AuthUser | null {
  const stored = tryStore(() => kv.getJSON<AuthUser>(AUTH_USER_KEY));
  return userId(stored) ? stored : null;
}

function mergeUser(held: AuthUser | null, incoming: AuthUser | null): AuthUser | null {
  if (!held || !incoming || !userId(held) || userId(held) !== userId(incoming)) return incoming;
  const selectedExam = incoming.selectedExam || held.selectedExam;
  // Named again unchanged, a user stays the same object: another one would draw every screen again.
  return copyWithStructuralSharing(held, { ...held, ...incoming, selectedExam });
}

const signedOut = (state: AuthState) => {
  state.user = null;
  state.token = null;
};

const authSlice = createSlice({
  name: 'auth',
  initialState: (): AuthState => ({
    user: storedUser(),
    token: null,
    examEpoch: 0,
  }),
  // What these do to storage is in sessionEffects.
  reducers: {
    setCredentials(
      state,
      { payload }: PayloadAction<{ user: AuthUser | null; token: string | null }>,
    ) {
      state.user = mergeUser(state.user, payload.user);
      state.token = payload.token || null;
    },
    setUser(state, { payload }: PayloadAction<AuthUser | null>) {
      // A token speaks for one user: another one's requests must not carry it.
      if (payload && state.user && userId(payload) !== userId(state.user)) state.token = null;
      state.user = mergeUser(state.user, payload);
    },
    setSelectedExam(state, { payload }: PayloadAction<ExamContext>) {
      if (state.user) state.user.selectedExam = payload;
    },
    bumpExamEpoch(state) {
      state.examEpoch += 1;
    },
    logout: signedOut,
    clearUser: signedOut,
  },
});

export const authReducer = authSlice.reducer;
export const { setCredentials, setUser, setSelectedExam, bumpExamEpoch, logout, clearUser } =
  authSlice.actions;
