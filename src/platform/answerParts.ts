import { DeviceEventEmitter } from 'react-native';
import type { AnswerParts } from './types';

const arriving = new Map<unknown, number>();

// What React Native's own requests listen to.
const notePart = ([id]: [id: number]) => arriving.set(id, (arriving.get(id) ?? 0) + 1);
DeviceEventEmitter.addListener('didReceiveNetworkResponse', notePart);
DeviceEventEmitter.addListener('didReceiveNetworkDataProgress', notePart);
DeviceEventEmitter.addListener('didCompleteNetworkResponse', ([id]: [id: number]) => {
  arriving.delete(id);
});

export const answerParts: AnswerParts = {
  arriving,
  read: (answer) => answer.text(),
};
