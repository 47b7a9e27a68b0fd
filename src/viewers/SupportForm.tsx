import { Keyboard, StyleSheet } from 'react-native';
import type { Translated } from '../lib/languages';
import { ScreenBase, type HeaderOptions, type ScreenContext } from '../shell';
import { Button, FormPage, showWheelPicker, space, Text } from '../ui';
import { Chooser, FormField, idleColor, RoleChoice } from './support/formRows';
import { supportHeader } from './support/header';
import { issueTypes } from './support/issueTypes';
import { emptyRequest, isComplete, needsRemark, type SupportRequest } from './support/request';
import { sendRequest } from './support/sendRequest';
import { formPack } from './support/texts';

interface SupportFormState {
  request: SupportRequest;
  /** The request as it stands has been handed to the composer. */
  hasSentOut: boolean;
}

const shortened = (text: string) => (text.length > 20 ? `${text.slice(0, 20)}…` : text);

/** Collects a request to the customer service, and hands it to the phone's mail composer. */
export class SupportForm extends ScreenBase<'SupportForm', SupportFormState> {
  readonly screenName = 'SupportForm';
  override state: SupportFormState = { request: emptyRequest, hasSentOut: false };

  private hideOpenPicker?: () => void;

  /** A second tap would meet the composer that the first one is opening. */
  private handingOver = false;
  /** The mail composer hasn't said that the mail is gone. */
  private isWritten = true;

  static override headerOptions(_navigation: unknown, context: ScreenContext): HeaderOptions {
    const onBack = () => context.app.state.references.SupportForm?._handleBackPress();
    return { ...supportHeader(context), onBack };
  }

  override get hasUnsent(): boolean {
    const { name, schoolName, phoneNumber, remark } = this.state.request;
    return !(this.state.hasSentOut && this.isWritten) && name + schoolName + phoneNumber + remark !== '';
  }

  private get mainTypes() {
    return issueTypes[this.params.supportType];
  }

  private get mainType() {
    return this.mainTypes[this.state.request.mainTypeIndex];
  }

  private change(change: Partial<SupportRequest>): void {
    this.setState(({ request }) => ({ request: { ...request, ...change }, hasSentOut: false }));
  }

  /** The placeholder heads the wheel, and stands for -1. */
  private pick(placeholder: string, entries: Translated[], chosen: number, onChange: (index: number) => void): void {
    const { pleaseSelect, done, cancel } = formPack[this.language];
    Keyboard.dismiss();
    this.hideOpenPicker = showWheelPicker({
      options: [placeholder, ...entries.map((entry) => entry[this.language])].map(shortened),
      selectedIndex: chosen + 1,
      title: pleaseSelect,
      confirm: done,
      cancel,
      onConfirm: (_, position) => (position === 0 || position !== chosen + 1) && onChange(position - 1),
    });
  }

  _initMainTypePicker(): void {
    const titles = this.mainTypes.map(({ title }) => title);
    this.pick(formPack[this.language].placeHolder.mainTypeText, titles, this.state.request.mainTypeIndex, (index) =>
      this.change({ mainTypeIndex: index, subTypeIndex: -1 }),
    );
  }

  _initSubTypePicker(): void {
    const subTypes = this.mainType?.subTypes ?? [];
    this.pick(formPack[this.language].placeHolder.subTypeText, subTypes, this.state.request.subTypeIndex, (index) =>
      this.change({ subTypeIndex: index }),
    );
  }

  _hidePicker(): void {
    this.hideOpenPicker?.();
  }

  _initMailer(): void {
    const { request } = this.state;
    const leave = () => this.navigation.goBack();
    void sendRequest(this.app, request, this.params.supportType, leave).then(
      (isWritten) => (this.isWritten = isWritten),
    );
  }

  private send(): void {
    if (this.handingOver) return;
    this.handingOver = true;
    this._initMailer();
    this.after(1000, () => {
      this.handingOver = false;
      this.setState({ hasSentOut: true });
    });
  }

  render() {
    const { language, mainType } = this;
    const { request, hasSentOut } = this.state;
    const { supportType } = this.params;
    const { placeHolder, ...texts } = formPack[language];
    const isParent = request.iAm === 'parent';
    const complete = isComplete(request, supportType);
    const field = (name: 'name' | 'schoolName' | 'phoneNumber' | 'remark', placeholder: string) => ({
      value: request[name],
      placeholder,
      onChangeText: (text: string) => this.change({ [name]: text }),
      onFocus: () => this._hidePicker(),
    });
    return (
      <FormPage sideMargin={30} contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          {texts.mainTitle}
        </Text>
        <Text style={styles.description}>{texts.description}</Text>
        <RoleChoice value={request.iAm} onChange={(iAm) => this.change({ iAm, name: '' })} />
        <FormField {...field('name', isParent ? placeHolder.childName : placeHolder.teacherName)} />
        <FormField {...field('schoolName', placeHolder.schoolName)} />
        <FormField
          {...field('phoneNumber', isParent ? placeHolder.parentPhoneNumber : placeHolder.teacherPhoneNumber)}
          keyboardType="number-pad"
        />
        <Chooser
          value={mainType?.title[language]}
          placeholder={placeHolder.mainTypeText}
          onPress={() => this._initMainTypePicker()}
        />
        {mainType && mainType.subTypes.length > 0 && (
          <Chooser
            value={mainType.subTypes[request.subTypeIndex]?.[language]}
            placeholder={placeHolder.subTypeText}
            onPress={() => this._initSubTypePicker()}
          />
        )}
        {mainType && (
          <FormField
            {...field('remark', needsRemark(request, supportType) ? placeHolder.remark1 : placeHolder.remark)}
            multiline
          />
        )}
        <Button
          label={hasSentOut ? texts.resend : texts.nextStep}
          disabled={!complete}
          onPress={() => this.send()}
          style={[styles.button, !complete && styles.incomplete]}
          labelStyle={styles.label}
        />
        {hasSentOut && (
          <Button
            label={texts.done}
            color="#20acf7"
            onPress={() => this.navigation.goBack()}
            style={styles.button}
            labelStyle={styles.label}
          />
        )}
      </FormPage>
    );
  }
}

const styles = StyleSheet.create({
  content: { justifyContent: 'flex-start', paddingVertical: 30, gap: space.m },
  title: { fontSize: 30, lineHeight: 38, fontWeight: '700', color: '#000', textAlign: 'center' },
  description: { fontSize: 17, lineHeight: 25, fontWeight: '700', textAlign: 'center', marginBottom: space.s },
  button: { paddingVertical: 10, paddingHorizontal: 10 },
  incomplete: { backgroundColor: idleColor, borderColor: idleColor },
  label: { fontSize: 17 },
});
