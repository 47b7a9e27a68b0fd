import { nativeModule } from '../support/native';

/** What `createHybridObject(name)` returns: a library that is built on Nitro enters its objects here. */
export const hybridObjects = new Map<string, object>();

const proxy = {
  version: '0.37.2',
  box: (value: object) => ({ unbox: () => value }),
  isHybridObject: (value: object) => [...hybridObjects.values()].includes(value),
  createHybridObject(name: string) {
    const found = hybridObjects.get(name);
    if (!found) throw new Error(`Cannot create the hybrid object '${name}': give it a stand-in in phone/natives.`);
    return found;
  },
};

nativeModule('NitroModules', { install: () => void Object.assign(globalThis, { NitroModulesProxy: proxy }) });
