import type { ScreenTable } from './screenOf';

/** A phone has the whole app already. */
export const fetchScreens = async (): Promise<ScreenTable> => require('./screens').screens;
