import { StyleSheet } from 'react-native';
import { ListFrame, type ListFrameProps, useTheme } from '../../ui';
import type { ListedRequest } from '../records';
import { sharedTexts } from '../texts';

type RequestListProps = ListFrameProps<ListedRequest> & { isEmpty: boolean };

export interface RequestRowProps {
  request: ListedRequest;
  /** It begins on the calendar's selected day. */
  isSelected: boolean;
  onPress: (request: ListedRequest) => void;
}

const margin = 7.5;

const pullLook = {
  colors: ['#ff0000', '#00ff00', '#0000ff', '#3ad564'],
  progressBackgroundColor: '#CCC',
  titleColor: '#444',
};

export function RequestList({ isEmpty, ...list }: RequestListProps) {
  const { language, themeColor } = useTheme();
  const { emptyText, refresh } = sharedTexts[language];
  return (
    <ListFrame
      {...list}
      emptyText={isEmpty && emptyText}
      emptyPicture="leave"
      emptyStyle={[styles.empty, { color: themeColor }]}
      paddingTop={margin}
      paddingBottom={margin}
      pullLook={{ ...pullLook, title: refresh }}
    />
  );
}

/** A request's white card on the list's grey. */
export const cardStyles = StyleSheet.create({
  band: { paddingHorizontal: 15, paddingVertical: margin },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, padding: 8, borderRadius: 8, backgroundColor: '#FFF' },
  pressed: { opacity: 0.6 },
  lines: { flex: 1, gap: 2 },
  period: { fontSize: 15, lineHeight: 20, fontWeight: 'bold', color: '#000' },
});

const styles = StyleSheet.create({ empty: { marginVertical: 50, marginHorizontal: 34, fontSize: 17, lineHeight: 24 } });
