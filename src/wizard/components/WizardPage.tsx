import type { ReactNode, Ref } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { FormPage, grey, space, Text, typography, useTheme } from '../../ui';
import { columnShare, type ScreenMeasures } from '../columnShare';

interface WizardPageProps {
  ref?: Ref<ScrollView>;
  root: ScreenMeasures;
  title?: string | false;
  /** Without it the page has no head at all. */
  subtitle?: string | false;
  instruction?: string | false;
  children: ReactNode;
}

/** A step's page: what it is about, then its fields and buttons, in one column. */
export function WizardPage({ ref, root, title, subtitle, instruction, children }: WizardPageProps) {
  const { themeColor } = useTheme();
  return (
    <FormPage ref={ref} sideMargin={(root.screenWidth * (1 - columnShare(root))) / 2}>
      {subtitle ? (
        <View style={styles.head}>
          {title ? (
            <Text role="heading" style={[styles.title, { color: themeColor }]}>
              {title}
            </Text>
          ) : null}
          <Text style={styles.subtitle}>{subtitle}</Text>
          {instruction ? <Text style={styles.instruction}>{instruction}</Text> : null}
        </View>
      ) : null}
      {children}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  head: { gap: space.s, marginBottom: space.xs },
  title: { fontSize: 24, lineHeight: 32, fontWeight: '700', textAlign: 'center' },
  subtitle: { ...typography.title, color: '#666666', textAlign: 'center' },
  instruction: { ...typography.body, fontWeight: '700', color: grey.text, textAlign: 'center' },
});
