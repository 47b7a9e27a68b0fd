import type { AppHandle, HeaderOptions, ScreenNavigation } from '../../shell';
import { grey, HeaderButton, HeaderToggle, IconButton, touchSize } from '../../ui';
import { LegendButton } from '../components/Legend';
import { statusMark } from './components/PupilRow';
import { chooseEditMode } from './prompts';
import { langPack } from './texts';

/** Its buttons write commands into the route parameters, where the screen finds them at its next render. */
export function recordHeader(
  navigation: ScreenNavigation<'AttendanceReportRecordByClass'>,
  app: AppHandle,
): HeaderOptions {
  const { language } = app.state;
  const texts = langPack[language];
  const { mode, displayOrderByActionSheet } = navigation.params;
  const screen = () => app.state.references.AttendanceReportRecordByClass;

  const edit = () => {
    if (mode === 'display') chooseEditMode(language, (chosen) => navigation.setParams({ mode: chosen }));
    if (mode === 'singleEdit') navigation.setParams({ mode: 'display' });
  };
  const cancel = () => {
    if (!screen()?.state.displayProgressCircle) navigation.setParams({ mode: 'batchEditToDisplay' });
  };

  const buttons =
    mode === 'batchEdit' ? (
      <>
        <HeaderButton label={texts.cancel} fontSize={14} onPress={cancel} />
        <HeaderButton
          label={texts.done}
          fontSize={14}
          onPress={() => navigation.setParams({ batchSaveAction: 'done' })}
        />
      </>
    ) : (
      <>
        <HeaderToggle
          name="swap-vertical"
          label={texts.order}
          open={displayOrderByActionSheet}
          onPress={() => navigation.setParams({ displayOrderByActionSheet: !displayOrderByActionSheet })}
        />
        <IconButton
          name={mode === 'singleEdit' ? statusMark : 'create-outline'}
          label={mode === 'singleEdit' ? texts.endEditing : texts.edit}
          color={grey.white}
          onPress={edit}
        />
      </>
    );
  return {
    title: texts.title,
    onBack: () => navigation.setParams({ exit: true }),
    rightWidth: touchSize + (mode === 'batchEdit' ? wordsWidth : 2 * touchSize),
    right: (
      <>
        {buttons}
        <LegendButton onPress={() => screen()?.setState({ displayKnowMore: true })} />
      </>
    ),
  };
}

/** Of "Cancel" and "Done" side by side. */
const wordsWidth = 124;
