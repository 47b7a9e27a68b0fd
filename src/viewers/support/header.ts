import type { HeaderOptions, ScreenContext } from '../../shell';
import { contactPack } from './texts';

export const supportHeader = ({ app }: ScreenContext): HeaderOptions => ({
  title: contactPack[app.state.language].viewTitle,
  titleWeight: '400',
});
