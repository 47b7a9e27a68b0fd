import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { type RootAccess, type ScreenNavigation, Vibrate } from '../../shell';
import { Glyph, type GlyphName, grey, radius, Slider, space, Text, touchSize, typography, useTheme } from '../../ui';
import { NoticeHtml } from '../html/NoticeHtml';
import type { NoticeDetail } from '../records';
import { langPack } from '../texts';
import { SectionTitle } from './SectionTitle';

export interface ContentSectionProps {
  app: RootAccess;
  navigation: ScreenNavigation;
  notice: NoticeDetail;
  /** In percent. */
  fontSize: number;
  /** Renders the content again in this size. */
  onFontSize: (fontSize: number) => void;
  /** The content is being rendered again. */
  hidden: boolean;
  onPicture: (url: string) => void;
}

/** Until the content says how high it is. */
const heightAtFirst = 2000;

/** The notice as the school wrote it, in a size of the reader's choice. */
export function ContentSection(props: ContentSectionProps) {
  const { app, navigation, notice, fontSize, onFontSize, hidden, onPicture } = props;
  const { language } = useTheme();
  const { contentSection, adjustFontSize, htmlCode, fullscreen } = langPack[language];
  const [height, setHeight] = useState(heightAtFirst);
  /** The size under the reader's finger; null while the slider is hidden. */
  const [chosen, setChosen] = useState<number | null>(null);
  const open = (route: 'NewNoticeWebView' | 'NewNoticeCodeView') =>
    navigation.navigate(route, { fontSize, content: notice.content });
  return (
    <>
      <SectionTitle glyph="document-text" text={contentSection}>
        <TextButton
          label={`${adjustFontSize}(${chosen ?? fontSize}%)`}
          glyph={chosen === null ? 'chevron-down' : 'chevron-up'}
          onPress={() => setChosen(chosen === null ? fontSize : null)}
        />
        {app.state.asyncStorage.user_type === 'ADMIN' && (
          <TextButton label={htmlCode} onPress={() => open('NewNoticeCodeView')} />
        )}
        <TextButton label={fullscreen} onPress={() => open('NewNoticeWebView')} />
      </SectionTitle>
      {chosen !== null && (
        <Slider
          label={adjustFontSize}
          minimum={30}
          maximum={200}
          value={chosen}
          onChange={(size) => {
            setChosen(size);
            Vibrate.vibrate('tap');
          }}
          onRelease={(size) => {
            setChosen(null);
            onFontSize(size);
          }}
          style={styles.slider}
        />
      )}
      {!hidden && (
        <View style={[styles.box, { height }]}>
          <NoticeHtml
            app={app}
            label={notice.title || contentSection}
            title={notice.title}
            content={notice.content}
            fontSize={fontSize}
            onHeight={setHeight}
            onPicture={onPicture}
          />
        </View>
      )}
    </>
  );
}

function TextButton({ label, glyph, onPress }: { label: string; glyph?: GlyphName; onPress: () => void }) {
  const { themeColor } = useTheme();
  return (
    <Pressable role="button" onPress={onPress} style={({ pressed }) => [styles.button, pressed && styles.pressed]}>
      <Text style={[styles.label, { color: themeColor }]}>{label}</Text>
      {glyph && <Glyph name={glyph} size={14} color={themeColor} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minWidth: touchSize,
    minHeight: touchSize,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
  },
  pressed: { opacity: 0.5 },
  label: { ...typography.small, fontWeight: '600' },
  slider: { marginHorizontal: space.l },
  box: { margin: space.s, marginTop: 0, borderRadius: radius.m, overflow: 'hidden', backgroundColor: grey.fill },
});
