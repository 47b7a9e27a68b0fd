import { expoModule, SharedObject } from '../support/native';

expoModule('ExpoImage', { Image: class extends SharedObject {} });
