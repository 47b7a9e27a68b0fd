import { grey, IconButton, useTheme } from '../../ui';
import { buttonTexts } from '../texts';

interface HeaderButtonProps {
  onPress: () => void;
}

export function ShareButton({ onPress }: HeaderButtonProps) {
  const { language } = useTheme();
  return <IconButton name="share-outline" label={buttonTexts[language].share} color={grey.white} onPress={onPress} />;
}

/** Saves to the phone's gallery. */
export function SaveButton({ onPress }: HeaderButtonProps) {
  const { language } = useTheme();
  return <IconButton name="download-outline" label={buttonTexts[language].save} color={grey.white} onPress={onPress} />;
}

/** The back glyph of the viewers, a little smaller than elsewhere. */
export function BackButton({ onPress, color = grey.white }: HeaderButtonProps & { color?: string }) {
  const { language } = useTheme();
  const { back } = buttonTexts[language];
  return <IconButton name="chevron-back" label={back} color={color} size={22} onPress={onPress} />;
}
