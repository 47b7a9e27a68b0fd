import { Pressable, StyleSheet, View } from 'react-native';
import { FilePicture, grey, radius, space, Text, touchSize, typography, useTheme } from '../../ui';
import { fileNameOf } from '../files/localCopy';
import type { NoticeAttachment, NoticeDetail } from '../records';
import { langPack } from '../texts';
import { SectionTitle } from './SectionTitle';

interface AttachmentsProps {
  notice: NoticeDetail;
  onOpen: (file: NoticeAttachment) => void;
}

/** The files that came with the notice. Those with names of their own are numbered. */
export function Attachments({ notice, onOpen }: AttachmentsProps) {
  const { language, lightTintColor } = useTheme();
  const { attach_file_list, attach_file_name_list } = notice;
  if (attach_file_list.length === 0) return null;
  const numbered = attach_file_name_list.length > 0;
  return (
    <>
      <SectionTitle glyph="attach" text={langPack[language].attachmentSection} />
      <View style={[styles.box, { backgroundColor: lightTintColor }]}>
        {(numbered ? attach_file_name_list : attach_file_list).map((file, index) => (
          <Pressable
            key={index}
            role="button"
            onPress={() => onOpen(file)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <FilePicture name={fileNameOf(file)} />
            <Text numberOfLines={1} ellipsizeMode="middle" style={styles.name}>
              {numbered ? `${index + 1}.${fileNameOf(file)}` : fileNameOf(file)}
            </Text>
          </Pressable>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  box: { margin: space.s, marginTop: 0, padding: space.s, gap: space.xs, borderRadius: radius.m },
  row: {
    minHeight: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
    borderRadius: radius.s,
    backgroundColor: grey.white,
  },
  pressed: { opacity: 0.6 },
  name: { ...typography.body, flexShrink: 1, color: grey.text },
});
