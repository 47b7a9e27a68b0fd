import { StyleSheet, View } from 'react-native';
import type { RootState } from '../../shell';
import { Text, typography, TextLink } from '../../ui';
import { langPack } from '../texts';

interface LoginFootProps {
  root: Pick<RootState, 'version' | 'build' | 'language' | 'themeColor' | 'canOpenTamsaPlumo'>;
  onAskSibling: () => void;
  onSupport: () => void;
}

/** Which version this is, and where else to turn. */
export function LoginFoot({ root, onAskSibling, onSupport }: LoginFootProps) {
  const { version, build, language, themeColor, canOpenTamsaPlumo } = root;
  const texts = langPack[language];
  return (
    <View style={styles.foot}>
      <Text style={[styles.version, { color: themeColor }]}>{`Version: ${version}(Build ${build})`}</Text>
      {canOpenTamsaPlumo && (
        <TextLink text={texts.useTamsaPlumoLogin} color="#56C244" onPress={onAskSibling} style={styles.first} />
      )}
      <TextLink
        text={texts.support}
        color={themeColor}
        onPress={onSupport}
        style={canOpenTamsaPlumo ? styles.second : styles.first}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  foot: { alignItems: 'center' },
  version: { ...typography.small, fontWeight: '700', textAlign: 'center' },
  first: { marginTop: 50 },
  second: { marginTop: 20 },
});
