import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { TemperatureField } from '../../../attendance';
import { Button, type GlyphName, IconButton, radius, useIsSending, useTheme } from '../../../ui';
import { ButtonBlock, fieldStyles, Note } from '../../components/fields';
import { type Editing, FormFields } from '../../components/FormFields';
import { isSeveralDays, ownSymptomText } from '../../form';
import type { OnChange } from '../pickers';
import { canSend, type Draft, isEditable, toggledSymptom, typedTemperature, withPeriod } from '../rules';
import { newLangPack } from '../texts';
import { SymptomList } from './SymptomList';

interface RequestFormProps {
  draft: Draft;
  onChange: OnChange;
  onTemperature: (temperature: string) => void;
  onPickDate: Editing['pickDate'];
  onPickPlace: () => void;
  onPickPhoto: () => void;
  onRemovePhoto: () => void;
  onViewPhoto: () => void;
  onSend: () => void;
  onDelete: () => void;
}

/** A new or pending request to write in, or a decided one to read. */
export function RequestForm({ draft, onChange, ...props }: RequestFormProps) {
  const { language, themeColor } = useTheme();
  const texts = newLangPack[language];
  const isSending = useIsSending();
  const [displaySicks, setDisplaySicks] = useState(false);
  const { formData: form } = draft;
  const editable = isEditable(form);
  const isPending = form.approval_status === 'pending';
  const takesTemperature = editable && draft.originalTemperature === '';
  const isComplete = canSend(draft);

  const editing: Editing = {
    choosePeriod: (dateType) => onChange(withPeriod(form, dateType)),
    pickDate: props.onPickDate,
    chooseType: (status) => onChange({ status, sick_id: [], treatment_id: 0 }),
    pickPlace: props.onPickPlace,
    pickSymptoms() {
      Keyboard.dismiss();
      setDisplaySicks(true);
    },
    typeRemark: (remark) => onChange({ remark }),
  };

  const roundButton = (glyph: GlyphName, label: string, onPress: () => void) => (
    <View style={[styles.round, { backgroundColor: themeColor }]}>
      <IconButton name={glyph} label={label} color="#FFF" disabled={isSending} onPress={onPress} />
    </View>
  );
  const photoButton = () => {
    if (draft.awaitedPhoto) return roundButton('close', texts.removePhoto, props.onRemovePhoto);
    if (form.file === '') return roundButton('add', texts.addPhoto, props.onPickPhoto);
    // A photo that the school has can be replaced, but not taken back.
    if (draft.originalFormData.file !== '') return roundButton('camera-outline', texts.replacePhoto, props.onPickPhoto);
    return roundButton('close', texts.removePhoto, props.onRemovePhoto);
  };

  return (
    <>
      <FormFields
        form={form}
        editing={editable ? editing : undefined}
        dropDowns
        onViewPhoto={props.onViewPhoto}
        sickLeave={texts.sickLeave}
        symptoms={ownSymptomText(form.sick_id, language)}
        periodNote={editable && isSeveralDays(form) && <Note text={texts.remarkText} />}
        temperature={
          <>
            <TemperatureField
              value={draft.temperature}
              typing={takesTemperature ? { rule: typedTemperature, onChange: props.onTemperature } : undefined}
              frameStyle={[fieldStyles.box, !takesTemperature && styles.fixed]}
            />
            <Note text={takesTemperature ? texts.cannotChange : texts.cannotChange2} />
          </>
        }
        photoButton={editable && photoButton()}
      />
      {editable && (
        <ButtonBlock>
          <Button
            label={isPending ? texts.update : texts.submit}
            disabled={!isComplete}
            onPress={props.onSend}
            style={[fieldStyles.button, !isComplete && styles.disabled]}
            labelStyle={[fieldStyles.buttonLabel, !isComplete && styles.disabledLabel]}
          />
          {isPending && (
            <Button
              kind="outlined"
              label={texts.delete}
              onPress={props.onDelete}
              style={fieldStyles.button}
              labelStyle={fieldStyles.buttonLabel}
            />
          )}
        </ButtonBlock>
      )}
      {displaySicks && (
        <SymptomList
          chosen={form.sick_id}
          onToggle={(id) => onChange({ sick_id: toggledSymptom(form.sick_id, id) })}
          onDone={() => setDisplaySicks(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  round: { borderRadius: radius.round },
  fixed: { backgroundColor: '#EEE' },
  disabled: { backgroundColor: '#DDD', borderColor: '#DDD' },
  disabledLabel: { color: '#999' },
});
