import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Divider, grey, space, Text, tone, useTheme } from '../../ui';
import type { SchoolProfile } from './calls';
import { type Contact, entriesOf } from './profile';
import { langPack } from './texts';

interface DetailsProps {
  profile: SchoolProfile;
  onOpen: (contact: Contact, url: string) => void;
}

/** How to reach the school, and what it says about itself. */
export function Details({ profile, onOpen }: DetailsProps) {
  const { language, darkTintColor: color } = useTheme();

  const row = (label: Contact | 'address', content: ReactNode) => (
    <>
      <View style={styles.row}>
        <Text style={[styles.text, styles.entry, styles.label, { color }]}>{`${langPack[language][label]} :`}</Text>
        <View style={styles.entries}>{content}</View>
      </View>
      <Divider />
    </>
  );

  const contacts = (contact: Contact) =>
    profile[contact] !== '' && row(contact, <Entries contact={contact} field={profile[contact]} onOpen={onOpen} />);

  function section(number: 1 | 2 | 3) {
    const [title, body] = [profile[`column${number}`], profile[`column${number}_value`]];
    if (title === null || body === null) return null;
    return (
      <>
        <View style={styles.section}>
          <Text role="heading" style={[styles.title, { color }]}>{`${title} :`}</Text>
          <Text style={styles.body}>{body}</Text>
        </View>
        {number < 3 && <Divider />}
      </>
    );
  }

  return (
    <View style={styles.details}>
      {profile.all_name && <Divider />}
      {contacts('website')}
      {contacts('email')}
      {profile.all_address &&
        row('address', <Text style={[styles.text, styles.entry]}>{profile.all_address[`address_${language}`]}</Text>)}
      {contacts('tel')}
      {contacts('fax')}
      {section(1)}
      {section(2)}
      {section(3)}
    </View>
  );
}

function Entries({ contact, field, onOpen }: Pick<DetailsProps, 'onOpen'> & { contact: Contact; field: string }) {
  return entriesOf(contact, field).map(({ text, url }, index) => {
    const line = (
      <Text numberOfLines={1} style={[styles.text, url !== null && styles.link]}>
        {text}
      </Text>
    );
    const style = [styles.entry, index === 0 && styles.first];
    return url === null ? (
      <View key={index} style={style}>
        {line}
      </View>
    ) : (
      <Pressable key={index} role="link" onPress={() => onOpen(contact, url)} style={style}>
        {line}
      </Pressable>
    );
  });
}

const styles = StyleSheet.create({
  details: { marginHorizontal: 15, paddingBottom: space.xl },
  row: { flexDirection: 'row', paddingVertical: 2 },
  label: { width: 100 },
  // High enough for a thumb.
  entry: { paddingVertical: 10 },
  entries: { flex: 1 },
  first: { marginBottom: 5 },
  text: { minHeight: 24, fontSize: 16, lineHeight: 24, color: grey.text },
  link: { color: tone.info, textDecorationLine: 'underline' },
  section: { gap: space.s, paddingVertical: space.l },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '700' },
  body: { fontSize: 17, lineHeight: 25, color: grey.text, textAlign: 'justify' },
});
