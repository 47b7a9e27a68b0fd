import { StyleSheet, View } from 'react-native';
import { grey, radius, RemoteImage, space, Text, useTheme } from '../../ui';
import type { SchoolProfile } from './calls';
import { namesOf } from './profile';

/** The school's logo and names. */
export function Heading({ profile, screenHeight }: { profile: SchoolProfile; screenHeight: number }) {
  const { language, darkTintColor } = useTheme();
  const side = screenHeight / 10;
  return (
    <View style={[styles.heading, { minHeight: screenHeight / 8 + 10 }]}>
      {profile.logo !== null && (
        <View style={[styles.logo, { width: side + 10, height: side + 10 }]}>
          <RemoteImage uri={profile.logo} fit="contain" style={{ width: side, height: side }} />
        </View>
      )}
      <View style={styles.names}>
        {profile.all_name &&
          namesOf(profile.all_name, language).map((name) => (
            <Text key={name} role="heading" style={[styles.name, { color: darkTintColor }]}>
              {name}
            </Text>
          ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.m, marginHorizontal: 15 },
  logo: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: grey.line,
    borderRadius: radius.m,
    backgroundColor: grey.white,
  },
  names: { flex: 1, paddingVertical: space.xs },
  name: { fontSize: 18, lineHeight: 24, fontWeight: '700' },
});
