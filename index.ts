import 'expo';
import { AppRegistry, Platform } from 'react-native';
import { expo } from './app.json';
import { AppRoot } from './src/app/AppRoot';

AppRegistry.registerComponent(expo.name, () => AppRoot);
if (Platform.OS === 'web') {
  AppRegistry.runApplication(expo.name, { rootTag: document.getElementById('root') });
}
