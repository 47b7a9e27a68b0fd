import type { AppHandle, HeaderOptions } from '../../shell';
import { CalendarToggle, HeaderToggle, touchSize } from '../../ui';
import { LegendButton } from '../components/Legend';
import { langPack } from './texts';

/** Opening the calendar folds the charts, and the other way round. Neither choice is stored. */
export function overviewHeader(app: AppHandle): HeaderOptions {
  const { displayCalendar, displayPieChart, language } = app.state;
  const texts = langPack[language];
  const toggleCharts = () =>
    app.merge({ displayPieChart: !displayPieChart, displayCalendar: displayCalendar && displayPieChart });
  const toggleCalendar = () =>
    app.merge({ displayCalendar: !displayCalendar, displayPieChart: displayCalendar && displayPieChart });
  const showLegend = () => app.state.references.AttendanceReportClassList?.setState({ displayKnowMore: true });
  return {
    title: texts.title,
    rightWidth: 3 * touchSize,
    right: (
      <>
        <HeaderToggle name="pie-chart-outline" label={texts.charts} open={displayPieChart} onPress={toggleCharts} />
        <CalendarToggle displayCalendar={displayCalendar} onPress={toggleCalendar} />
        <LegendButton onPress={showLegend} />
      </>
    ),
  };
}
