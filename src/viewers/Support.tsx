import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { fillIn } from '../lib/languages';
import { settings } from '../platform/settings';
import { ScreenBase, type HeaderOptions, type ScreenContext } from '../shell';
import { Glyph, grey, radius, showMessage, space, Text, useTheme, type GlyphName } from '../ui';
import { supportHeader } from './support/header';
import { dial, fetchContacts, type Contacts } from './support/hotline';
import { serviceRegion } from './support/regions';
import { contactPack } from './support/texts';
import { langPack } from './texts';

/** How to reach the customer service, also before signing in. */
export class Support extends ScreenBase<'Support'> {
  readonly screenName = 'Support';

  private contactUs: Contacts = {};

  static override headerOptions(_navigation: unknown, context: ScreenContext): HeaderOptions {
    return supportHeader(context);
  }

  override didMount(): void {
    void this._fetchContactUs();
  }

  async _fetchContactUs(): Promise<void> {
    this.contactUs = await fetchContacts();
  }

  private async call(): Promise<void> {
    const { region } = this.root;
    const phoneNumber = settings.serviceHotline[serviceRegion(region)];
    if (await dial(this.contactUs[region]?.hotline || phoneNumber)) return;
    const { message, iGotIt } = langPack[this.language];
    showMessage(message, fillIn(contactPack[this.language].noPhoneService, { phoneNumber }), iGotIt);
  }

  render() {
    const texts = contactPack[this.language];
    const openForm = () => this.navigation.navigate('SupportForm', { ...this.params });
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          {texts.mainTitle}
        </Text>
        <Text style={styles.text}>{texts.description1}</Text>
        <Text style={styles.text}>{texts.description2 + texts.serviceTime[serviceRegion(this.root.region)]}</Text>
        <ContactButton glyph="call" label={texts.phoneButtonText} onPress={() => void this.call()} />
        <ContactButton glyph="mail" label={texts.emailButtonText} onPress={openForm} />
      </ScrollView>
    );
  }
}

function ContactButton({ glyph, label, onPress }: { glyph: GlyphName; label: string; onPress: () => void }) {
  const { themeColor: color, lightTintColor: backgroundColor } = useTheme();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.button, { backgroundColor, opacity: pressed ? 0.7 : 1 }]}
    >
      <Glyph name={glyph} size={22} color={color} />
      <Text style={[styles.text, styles.label, { color }]}>{label}</Text>
      <Glyph name="chevron-forward" size={20} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: grey.white },
  content: { padding: 30, gap: space.l },
  title: { fontSize: 30, lineHeight: 38, fontWeight: '700', color: '#000', textAlign: 'center' },
  text: { fontSize: 17, lineHeight: 25 },
  button: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.l, borderRadius: radius.m },
  // Bold, since some editions' colour is faint on their light tint.
  label: { flex: 1, fontWeight: '700' },
});
