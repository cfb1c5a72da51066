import 'expo';
import { AppRegistry, InteractionManager, Platform } from 'react-native';
import { expo } from './app.json';
import { AppRoot } from './src/app/AppRoot';
import { afterPaint } from './src/core/afterPaint';

AppRegistry.registerComponent(expo.name, () => AppRoot);
if (Platform.OS === 'web') {
  // Otherwise long lists draw no further rows before the browser is idle: on a busy machine, for seconds.
  InteractionManager.setDeadline(16);
  AppRegistry.runApplication(expo.name, { rootTag: document.getElementById('root') });
  // Fetches the other screens while the first one waits for the service.
  afterPaint(() => void import('./src/app/laterScreens'));
}
