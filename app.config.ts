import 'tsx/cjs';
import type { ExpoConfig } from 'expo/config';
import { readSettings } from './settings/read';

const settings = readSettings(process.env);
const config: ExpoConfig = { name: 'x', slug: 'family', version: '6.7.05', extra: { settings }, platforms: ['ios','android','web'], web: { bundler: 'metro', output: 'single' } };
export default config;
