import type { LiveScreens } from '../../../shell';
import { type GlyphName, grey, IconButton, useTheme } from '../../../ui';
import { allowsDownload, isStaffView, type PhotoListParams } from '../../params';
import { buttonTexts } from '../texts';

type Operation = Exclude<keyof LiveScreens['PhotoList'], '_handleBackPress'>;

interface GridActionsProps {
  params: PhotoListParams;
  onPress: (operation: Operation) => void;
}

/** The right side of the grid's header. */
export function GridActions({ params, onPress }: GridActionsProps) {
  const texts = buttonTexts[useTheme().language];
  const button = (name: GlyphName, label: string, operation: Operation) => (
    <IconButton name={name} label={label} color={grey.white} onPress={() => onPress(operation)} />
  );
  const selecting = allowsDownload(params) && params.selectMode;
  return (
    <>
      {isStaffView(params) && !params.selectMode && button('cloud-upload-outline', texts.upload, 'chooseUploadMethod')}
      {isStaffView(params) && selecting && button('trash-outline', texts.delete, '_removePhoto')}
      {selecting && button('download-outline', texts.download, '_downloadPhoto')}
      {allowsDownload(params) &&
        button(selecting ? 'checkmark-circle' : 'checkmark-circle-outline', texts.select, '_toggleSelectMode')}
    </>
  );
}
