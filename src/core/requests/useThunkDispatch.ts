import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useDispatch } from 'react-redux';

/** The store's dispatch; `State` is what the thunks read of the store. */
export type AppDispatch<State = unknown> = ThunkDispatch<State, unknown, UnknownAction>;
export type AppThunk<Result, State = unknown> = ThunkAction<Result, State, unknown, UnknownAction>;

/** For requests that a component sends without a hook. */
export const useThunkDispatch = <State = unknown>() => useDispatch<AppDispatch<State>>();
