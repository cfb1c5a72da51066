import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useDispatch } from 'react-redux';

/** The type of the store's `dispatch`. `State` is the part of the store's state that the dispatched thunks read. */
export type AppDispatch<State = unknown> = ThunkDispatch<State, unknown, UnknownAction>;
export type AppThunk<Result, State = unknown> = ThunkAction<Result, State, unknown, UnknownAction>;

/** The store's `dispatch`, for components that send a request without the hook of its endpoint. */
export const useThunkDispatch = <State = unknown>() => useDispatch<AppDispatch<State>>();
