/*
 * Builds the scanner's header from the route's mode: the camera offers the export list, and the
 * other modes a way back. Its buttons act on the live screen.
 */
import type { HeaderOptions, ScreenContext, ScreenNavigation } from '../../shell';
import { type GlyphName, grey, IconButton, touchSize } from '../../ui';
import { langPack } from './texts';

export function scannerHeader({ params }: ScreenNavigation<'BarcodeCamera'>, { app }: ScreenContext): HeaderOptions {
  // An absent `fullscreen` counts as true, so the titled header needs an explicit false.
  if (params.fullscreen !== false) return { title: '', left: false };
  const texts = langPack[app.state.language];
  // Looked up at the press, so a button does nothing when no screen is registered.
  const screen = () => app.state.references.BarcodeCamera;
  const button = (name: GlyphName, label: string, onPress: () => void) => (
    <IconButton name={name} label={label} color={grey.white} onPress={onPress} />
  );

  if (params.displayMode === 'camera') {
    return {
      title: texts.viewTitle,
      right: button('document-text-outline', texts.exportList, () => screen()?.openList()),
    };
  }
  const left = button('close', texts.close, () => screen()?._backPressed());
  if (params.displayMode === 'picker') return { title: texts.isbnResult, left };
  // The sides get room for the two buttons on the right.
  return {
    title: texts.exportList,
    left,
    sideWidth: 2 * touchSize,
    right: (
      <>
        {button('trash-outline', texts.emptyList, () => screen()?.askToEmptyList())}
        {button('share-outline', texts.share, () => void screen()?._exportExcel())}
      </>
    ),
  };
}
