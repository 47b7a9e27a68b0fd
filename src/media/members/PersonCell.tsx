import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TileImage } from '../../platform/image';
import { Glyph, grey, radius, space, Text, typography } from '../../ui';
import { sizeToFit } from '../../ui/textWidth';
import type { PeopleListEntry } from './calls';

interface PersonCellProps {
  person: PeopleListEntry;
  isPupil: boolean;
  width: number;
  height: number;
}

export const PersonCell = memo(function PersonCell({ person, isPupil, width, height }: PersonCellProps) {
  const fontSize = sizeToFit(person.name, width - 2 * space.xs, typography.body.fontSize, 12);
  return (
    <View testID="person" accessible style={[styles.cell, { width, height }]}>
      <View style={styles.photo}>
        {person.photo_url ? <TileImage uri={person.photo_url} /> : <Glyph name="person" size={40} color={grey.faint} />}
      </View>
      <Text numberOfLines={1} style={[styles.name, { fontSize }]}>
        {person.name}
      </Text>
      <Text numberOfLines={1} style={styles.line}>
        {isPupil && `${person.grade_name}${person.class_name}${person.class_number && ` (${person.class_number})`}`}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  cell: {
    alignSelf: 'center',
    marginTop: space.l + space.xs,
    overflow: 'hidden',
    borderRadius: radius.m,
    backgroundColor: grey.white,
  },
  photo: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: grey.line },
  name: {
    ...typography.body,
    marginTop: space.s,
    marginHorizontal: space.xs,
    fontWeight: '700',
    color: grey.text,
    textAlign: 'center',
  },
  line: {
    height: 18,
    marginBottom: space.s,
    marginHorizontal: 2,
    fontSize: 12,
    lineHeight: 18,
    color: grey.soft,
    textAlign: 'center',
  },
});
