import { StyleSheet } from 'react-native';
import { callParent } from '../../../directory';
import { fillIn } from '../../../lib/languages';
import { Button, grey, space, Text, useTheme } from '../../../ui';
import { ButtonBlock, fieldStyles, TextBox } from '../../components/fields';
import { FormFields } from '../../components/FormFields';
import { type FormRecord, symptomText } from '../../form';
import type { ApprovalState } from '../../records';
import { _validatePhone } from '../rules';
import { newLangPack } from '../texts';

interface ReviewFormProps {
  /** Whose request it is: nobody should have to remember that. */
  pupil: string;
  form: FormRecord;
  temperature: string;
  parentPhone: string;
  onViewPhoto: () => void;
  onDecide: (action: ApprovalState) => void;
}

/** A request as the parent filed it, with the decisions that it allows. */
export function ReviewForm({ pupil, form, temperature, parentPhone, onViewPhoto, onDecide }: ReviewFormProps) {
  const { language } = useTheme();
  const texts = newLangPack[language];
  const isPending = form.approval_status === 'pending';
  const phone = parentPhone.replace(/[()]/g, '');
  const button = (label: string, color: string, onPress: () => void) => (
    <Button
      label={label}
      color={color}
      onPress={onPress}
      style={fieldStyles.button}
      labelStyle={fieldStyles.buttonLabel}
    />
  );
  return (
    <>
      <Text role="heading" numberOfLines={1} style={styles.pupil}>
        {pupil}
      </Text>
      <FormFields
        form={form}
        onViewPhoto={onViewPhoto}
        sickLeave={texts.sickLeave}
        symptoms={symptomText(form.sick_id, language)}
        temperature={temperature !== '' && <TextBox value={temperature} unit="°C" />}
      />
      <ButtonBlock>
        {isPending && button(texts.approveIt, '#74ab32', () => onDecide('accept'))}
        {isPending && button(texts.rejectIt, '#f25050', () => onDecide('reject'))}
        {!isPending && button(texts.restoreIt, '#248bc7', () => onDecide('pending'))}
        {_validatePhone(parentPhone) &&
          button(fillIn(texts.parentPhone, { parentPhone: phone }), '#ebb434', () => callParent(phone))}
      </ButtonBlock>
    </>
  );
}

const styles = StyleSheet.create({
  pupil: {
    paddingHorizontal: 20,
    paddingVertical: space.m,
    fontSize: 18,
    lineHeight: 24,
    fontWeight: 'bold',
    color: grey.text,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: grey.line,
  },
});
