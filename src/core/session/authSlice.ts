import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { copyWithStructuralSharing } from '@reduxjs/toolkit/query';
import { AUTH_USER_KEY, ownExam, type ExamContext } from '../examScope';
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
  /** Raised by each exam switch, which remounts the navigation stack. */
  examEpoch: number;
}

/** The empty text when there is nobody. */
export const userId = (user: AuthUser | null | undefined): string =>
  String(user?._id || user?.id || '');

/** The stored record may be damaged: without an id, nobody is signed in. */
export function storedUser(): AuthUser | null {
  const stored = tryStore(() => kv.getJSON<AuthUser>(AUTH_USER_KEY));
  return userId(stored) ? stored : null;
}

function mergeUser(known: AuthUser | null, incoming: AuthUser | null): AuthUser | null {
  if (!known || !incoming || !userId(known) || userId(known) !== userId(incoming)) return incoming;
  const selectedExam = ownExam(incoming) ?? known.selectedExam;
  const exam = selectedExam && { selectedExam };
  // An unchanged user stays the same object, also without an exam: a new one would redraw every screen.
  return copyWithStructuralSharing(known, { ...known, ...incoming, ...exam });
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
  // The effects on the phone's storage are in app/sessionEffects.
  reducers: {
    setCredentials(
      state,
      { payload }: PayloadAction<{ user: AuthUser | null; token: string | null }>,
    ) {
      state.user = mergeUser(state.user, payload.user);
      state.token = payload.token || null;
    },
    setUser(state, { payload }: PayloadAction<AuthUser | null>) {
      // The token belongs to the last user: the next one's requests must not carry it.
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
