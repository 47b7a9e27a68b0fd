import { useContext } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { FilePicture, IconButton, radius, space, Text, touchSize, useTheme } from '../../ui';
import { isChosen } from '../reply/answers';
import { maxFiles } from '../reply/files';
import { langPack } from '../texts';
import type { AnswerProps } from './AnswerRow';
import { Beside, type BesideProps } from './Beside';
import { AwaitsFiles } from './replyPage';

/** An answer in photos: the way to add one, and those that the school has already. A chosen answer keeps its last one. */
export function FileAnswer({ questionId, answer, page, active, exempt, inReport, beside }: AnswerProps & BesideProps) {
  const { language, themeColor } = useTheme();
  const { chooseFile, remove } = langPack[language];
  const { file_list: files } = answer;
  const awaitsFiles = useContext(AwaitsFiles);
  const place = { question: questionId, answer: answer.id };
  const open = active && isChosen(answer) && files.length < maxFiles;
  return (
    <>
      <Beside beside={beside}>
        <Pressable
          role="button"
          disabled={!open}
          onPress={() => page._chooseFile(place)}
          style={({ pressed }) => [
            styles.button,
            { backgroundColor: open ? themeColor : '#999' },
            pressed && styles.pressed,
            // The tap goes to the answer itself, and chooses it.
            !open && styles.untouched,
          ]}
        >
          <Text style={styles.label}>{chooseFile}</Text>
        </Pressable>
      </Beside>
      {files.map((file, index) => (
        <View key={file.id} style={styles.file}>
          <Pressable
            role="button"
            disabled={inReport && exempt}
            onPress={() => page._showFile(file)}
            style={({ pressed }) => [styles.name, pressed && styles.pressed]}
          >
            <FilePicture name={file.file_name} size={24} color={inReport ? themeColor : undefined} />
            <Text numberOfLines={1} ellipsizeMode="middle" style={[styles.text, { color: themeColor }]}>
              {`${index + 1}.${file.file_name}`}
            </Text>
          </Pressable>
          {active && (files.length > 1 || !isChosen(answer)) && (
            <IconButton
              name="close-circle"
              label={`${remove} ${file.file_name}`}
              color="#FFF"
              disabled={awaitsFiles}
              onPress={() => page._removeFile(place, file)}
            />
          )}
        </View>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  button: { minHeight: touchSize, alignItems: 'center', justifyContent: 'center', borderRadius: radius.m },
  untouched: { pointerEvents: 'none' },
  pressed: { opacity: 0.6 },
  label: { fontSize: 16, color: '#FFF', textAlign: 'center' },
  file: { flexDirection: 'row', alignItems: 'center', borderRadius: radius.s, backgroundColor: '#DDD' },
  name: {
    flex: 1,
    minHeight: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    paddingHorizontal: space.s,
  },
  text: { fontSize: 15, flexShrink: 1 },
});
