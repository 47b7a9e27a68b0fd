import { useRef, useState } from 'react';
import { AppRegistry, View } from 'react-native';
import { CalendarBox } from '../../src/ui/CalendarBox';
import { CommonHeader } from '../../src/ui/CommonHeader';
import { FilterBar, FilterButton, KeywordField } from '../../src/ui/FilterBar';
import { CalendarToggle } from '../../src/ui/HeaderToggle';
import { ListFrame, type ListFrameHandle } from '../../src/ui/ListFrame';
import { Text } from '../../src/ui/Text';

export interface HostOptions {
  displayCalendar: boolean;
  closesFully: boolean;
  rowCount: number;
  columns: number;
  refreshing: boolean;
  stickyRows?: number[];
}

declare global {
  interface Window {
    /** What the box and the list told their host. */
    hostEvents: string[];
    /** Renders the host, or renders it again with other options. */
    renderHost(options: Partial<HostOptions>): void;
  }
}

let options: HostOptions = { displayCalendar: true, closesFully: false, rowCount: 1000, columns: 1, refreshing: false };
const tell = (event: string) => void window.hostEvents.push(event);

/** A screen as the modules build it: calendar, filters and rows of differing height. Day n leads to row 30 × n. */
function CalendarHost({ displayCalendar, closesFully, rowCount, columns, refreshing, stickyRows }: HostOptions) {
  const list = useRef<ListFrameHandle>(null);
  const [keyword, setKeyword] = useState('');
  const toggle = () => window.renderHost({ displayCalendar: !displayCalendar });
  const heightOf = (row: number) => (columns > 1 ? 100 : 50 + ((row * 37) % 90) + (row > 400 ? 60 : 0));
  return (
    <View style={{ flex: 1 }}>
      <CommonHeader
        title="Host"
        onBack={() => tell('back')}
        right={<CalendarToggle displayCalendar={displayCalendar} onPress={toggle} />}
      />
      <CalendarBox
        screenHeight={800}
        displayCalendar={displayCalendar}
        closesFully={closesFully}
        onToggled={(open) => tell(open ? 'opened' : 'folded')}
        onCellSelected={(day) => list.current?.scrollToRow(30 * Number(day.slice(8)))}
      />
      <FilterBar>
        <FilterButton wide label="All Categories" onPress={() => list.current?.scrollToTop()} />
        <KeywordField value={keyword} onChangeText={setKeyword} />
      </FilterBar>
      <View testID="list" style={{ flex: 1 }}>
        <ListFrame
          ref={list}
          rows={Array.from({ length: rowCount }, (_, row) => row)}
          renderRow={(row) => <Text style={{ height: heightOf(row), borderTopWidth: 1 }}>{`Row ${row}`}</Text>}
          columns={columns}
          {...(stickyRows && { stickyRows })}
          emptyText="No Record"
          paddingTop={8}
          refreshing={refreshing}
          onRefresh={() => tell('refresh')}
          pullLook={{ title: 'Pull-To-Refresh', colors: ['#ff0000'], progressBackgroundColor: '#CCC' }}
          onEndReached={() => tell(`end of ${rowCount}`)}
        />
      </View>
    </View>
  );
}

window.hostEvents = [];
let rerender: ((next: HostOptions) => void) | undefined;

function Root() {
  const [shown, setShown] = useState(options);
  rerender = setShown;
  return <CalendarHost {...shown} />;
}

window.renderHost = (change) => {
  options = { ...options, ...change };
  if (rerender) return rerender(options);
  AppRegistry.registerComponent('Host', () => Root);
  AppRegistry.runApplication('Host', { rootTag: document.getElementById('root') });
};
