import { nativeModule } from '../support/native';

nativeModule('RNCWebViewModule', { shouldStartLoadWithLockIdentifier() {}, isFileUploadSupported: async () => true });
