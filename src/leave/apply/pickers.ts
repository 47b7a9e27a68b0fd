import { dateText } from '../../lib/dates';
import { fillIn, type LanguageCode } from '../../lib/languages';
import { withScheme } from '../../lib/withScheme';
import { photoPicker, type PickerResult } from '../../platform/photoPicker';
import type { AppHandle, RootState } from '../../shell';
import { showActionSheet, showDatePicker, showMessage } from '../../ui';
import { type FormRecord, placeText } from '../form';
import { treatments } from '../tables';
import { dateWarning, type Draft } from './rules';
import { langPack, newLangPack } from './texts';

export type OnChange = (change: Partial<FormRecord>) => void;

/** `getForm`: the form may follow the school's list while the picker is open. */
export function pickDate(
  root: RootState,
  getForm: () => FormRecord,
  field: 'date' | 'end_date',
  onChange: OnChange,
): void {
  const texts = newLangPack[root.language];
  const { year_start_date: yearStartDate, year_end_date: yearEndDate } = root.asyncStorage.school_info;
  showDatePicker({
    date: getForm()[field] || getForm().date,
    title: field === 'date' ? texts.startDate : texts.endDate,
    confirm: texts.confirm,
    cancel: texts.cancel,
    onConfirm(day) {
      const bounds = { today: dateText(new Date()), yearStartDate, yearEndDate };
      const warning = dateWarning(day, field, getForm(), bounds);
      if (warning) showMessage(texts.message, fillIn(texts[warning], bounds), texts.iGotIt);
      else onChange({ [field]: day });
    },
  });
}

export function pickPlace(language: LanguageCode, form: FormRecord, onChange: OnChange): void {
  const { pleaseChoose, noDoctor, cancel } = newLangPack[language];
  const options = treatments.map(({ treatmentName }) => treatmentName[language]);
  if (placeText(form.treatment_id, language) !== '') options.push(noDoctor);
  showActionSheet({
    title: pleaseChoose,
    options: [...options, cancel],
    cancelIndex: options.length,
    onChoose(index) {
      if (index < options.length) onChange({ treatment_id: treatments[index]?.treatmentId ?? '' });
    },
  });
}

const photo = { kind: 'photo', quality: 0.7 } as const;

export type PickedPhoto = Pick<FormRecord, 'file'> & Pick<Draft, 'photoName'>;

/** `onPick` is handed what the phone's camera or library will bring: nothing where no photo was taken. */
export function pickPhoto(app: AppHandle, onPick: (picked: Promise<PickedPhoto | undefined>) => void): void {
  const texts = langPack[app.state.language];
  const take = (source: 'photoCamera' | 'photoAlbum') => (result: PickerResult) => {
    if (result.didCancel) return undefined;
    if (result.error !== undefined) return void showMessage(texts.message, texts.noMediaPermission, texts.iGotIt);
    const [file] = result.assets ?? [];
    if (!app._validateAlbumPath(source, result) || !file) return undefined;
    return { file: withScheme(file.uri), photoName: file.fileName ?? '' };
  };
  const openCamera = () => onPick(photoPicker.camera({ ...photo, facing: 'front' }).then(take('photoCamera')));
  showActionSheet({
    title: texts.pleaseChoose,
    options: [texts.takePhoto, texts.chooseFromCameraroll, texts.cancel],
    cancelIndex: 2,
    onChoose(index) {
      if (index === 0) app._checkMultiplePermissions('photoCamera', openCamera);
      if (index === 1) onPick(photoPicker.library(photo).then(take('photoAlbum')));
    },
  });
}
