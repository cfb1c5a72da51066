import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useDispatch } from 'react-redux';

/** For requests that a component sends without a hook; `State` is what the thunks read of the store. */
export const useThunkDispatch = <State = unknown>() =>
  useDispatch<ThunkDispatch<State, unknown, UnknownAction>>();
