import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { callParent } from '../../../directory';
import { Glyph, Text, tone, useTheme } from '../../../ui';
import { columnStyles, GroupBar, StatusLine } from '../../components/StatusColumns';
import { allStatuses, type AttendanceStatus, statuses } from '../../statuses';
import { tellOuting } from '../prompts';
import { isCallable, type Pupil } from '../pupils';
import { langPack } from '../texts';
import { labelShare, labelStyles } from './FilterHeading';

export const statusMark = 'checkmark-circle';

interface PupilRowProps {
  row: Pupil;
  /** From 1, across the classes. */
  position: number;
  editing: boolean;
  onStatus: (row: Pupil, status: AttendanceStatus) => void;
}

export const PupilRow = memo(function PupilRow({ row, position, editing, onStatus }: PupilRowProps) {
  const { language } = useTheme();
  const texts = langPack[language];

  const label = (
    <View style={labelStyles.both}>
      <View style={labelStyles.name}>
        <Text style={[styles.name, columnStyles.caption]}>{`${position}.`}</Text>
        <Text numberOfLines={2} style={[styles.name, styles.shrinks]}>
          {row.name}
        </Text>
        {row.isOuting && (
          <Pressable
            role="button"
            aria-label={texts.outing}
            hitSlop={outingSlop}
            onPress={() => tellOuting(language, row)}
            style={styles.outing}
          >
            <Glyph name="bus" size={15} color={tone.success} />
          </Pressable>
        )}
      </View>
      {isCallable(row.phone) ? (
        <Pressable
          role="button"
          aria-label={`${texts.phoneNumber} ${row.phone}`}
          onPress={() => callParent(row.phone)}
          style={labelStyles.phone}
        >
          <Text numberOfLines={1} style={styles.phone}>
            {row.phone}
          </Text>
        </Pressable>
      ) : (
        <View style={labelStyles.phone} />
      )}
    </View>
  );

  const cell = (status: AttendanceStatus) => {
    const isCurrent = status === row.status;
    if (!editing && !isCurrent) return <View key={status} style={columnStyles.cell} />;
    const isPending = status === row.tempStatus;
    return (
      <Pressable
        key={status}
        role="radio"
        aria-label={`${row.name}: ${texts[statuses[status].label]}`}
        aria-checked={isCurrent}
        aria-selected={isPending}
        disabled={!editing || status === 'no_roll_call'}
        onPress={() => onStatus(row, status)}
        style={({ pressed }) => [columnStyles.cell, pressed && columnStyles.pressed]}
      >
        <Glyph name={statusMark} size={20} color={isCurrent ? '#2b6bd1' : isPending ? '#c92222' : '#EEE'} />
      </Pressable>
    );
  };

  return (
    <View testID="pupil">
      {row.opensClass && <GroupBar title={row.class_name} />}
      <StatusLine labelShare={labelShare} label={label} style={styles.row}>
        {allStatuses.map(cell)}
      </StatusLine>
    </View>
  );
});

const outingSlop = { top: 11, bottom: 11, left: 28 };

const styles = StyleSheet.create({
  row: { height: 37, borderBottomWidth: 1, borderColor: '#DDD' },
  name: { fontSize: 12, lineHeight: 15, color: '#000' },
  shrinks: { flexShrink: 1 },
  outing: { marginLeft: 3 },
  phone: { fontSize: 10, color: 'darkorange', textDecorationLine: 'underline' },
});
