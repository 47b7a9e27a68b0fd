import { StyleSheet, View } from 'react-native';
import { type AgreementPage, agreementUrl, type Routes } from '../../shell';
import { grey, TextLink, useTheme } from '../../ui';
import { bind1Pack } from '../texts';

const pages: AgreementPage[] = ['privacy', 'disclaimer'];

/** The links to the terms under which a parent registers. */
export function AgreementBar({ onOpen }: { onOpen: (page: Routes['UserAgreement']) => void }) {
  const { language } = useTheme();
  return (
    <View style={styles.bar}>
      {pages.map((page) => {
        const title = bind1Pack[language][page];
        const open = () => onOpen({ url: agreementUrl(page, language), title });
        return <TextLink key={page} text={title} color="#05a0e3" textStyle={styles.link} onPress={open} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: grey.white,
  },
  link: { fontSize: 16, textDecorationLine: 'underline' },
});
