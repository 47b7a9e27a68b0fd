import { StyleSheet } from 'react-native';
import { type Accepted, type ApiResponse, type Id, isUnanswered } from '../../api';
import { classLabel, schoolStudents, userClasses, userGrades, userYears } from '../../directory';
import { type HeaderOptions, isParent, ScreenBase, type ScreenContext } from '../../shell';
import { Button, ChoiceBox, FormPage, RetryLine, space } from '../../ui';
import { askToChoose, type Choice, nameOf } from '../choices';
import { listTypes } from './calls';
import { filterPack } from './texts';
import { TypeRows } from './TypeRows';

interface VideoFilterState {
  rowYearData: readonly Choice[];
  rowGradeData: readonly Choice[];
  rowClassData: readonly Choice[];
  rowUserData: readonly Choice[];
  /** One of these lists got no response. */
  hasFailed: boolean;
  typeSelectedIndex: number;
  year_id: Id;
  grade_id: Id;
  class_id: Id;
  user_id: Id;
}

const belowYear = { grade_id: '', class_id: '', user_id: '' };

/** A choice stays, also one that the new list lacks. */
const chosenOrFirst = (id: Id, choices: readonly Choice[]): Id => (id === '' ? (choices[0]?.id ?? '') : id);

/** Chooses what the older video list shows. */
export class VideoFilter extends ScreenBase<'VideoFilter', VideoFilterState> {
  readonly screenName = 'VideoFilter';
  override readonly orientation = 'unchanged';

  override state: VideoFilterState = {
    rowYearData: [],
    rowGradeData: [],
    rowClassData: [],
    rowUserData: [],
    hasFailed: false,
    typeSelectedIndex: this.props.params.type_index ?? 0,
    year_id: this.props.params.year_id ?? '',
    grade_id: this.props.params.grade_id ?? '',
    class_id: this.props.params.class_id ?? '',
    user_id: this.props.params.user_id ?? '',
  };

  static override headerOptions(_: unknown, { app }: ScreenContext): HeaderOptions {
    return { title: filterPack[app.state.language].title };
  }

  override didMount(): void {
    void this._fetchData();
  }

  private get type() {
    return listTypes[this.state.typeSelectedIndex];
  }

  private hasCome<Data>(response: ApiResponse<Data>): response is Accepted<Data> {
    this.setState({ hasFailed: isUnanswered(response) });
    return response.ok;
  }

  /** The years, then the lists that the type needs. Each step overtakes what is left of an earlier chain. */
  async _fetchData(): Promise<void> {
    const { client, isStale } = this.begin('lists');
    const response = await this.whileBusy(() => userYears(client), 'isLoading');
    if (isStale() || !this.hasCome(response)) return;
    const year_id = chosenOrFirst(this.state.year_id, response.data);
    this.setState({ rowYearData: response.data, year_id });
    if (this.type === 'grade') await this._fetchGradeData(year_id);
    else if (this.type === 'class' || this.type === 'student') await this._fetchClassData(year_id);
  }

  async _fetchGradeData(yearId: Id): Promise<void> {
    const { client, isStale } = this.begin('lists');
    const response = await userGrades(client, yearId);
    if (isStale() || !this.hasCome(response)) return;
    const rowGradeData = response.data.map(({ id, title }) => ({ id, name: title }));
    this.setState({ rowGradeData, grade_id: chosenOrFirst(this.state.grade_id, rowGradeData) });
  }

  async _fetchClassData(yearId: Id): Promise<void> {
    const { client, isStale } = this.begin('lists');
    const response = await userClasses(client, yearId);
    if (isStale() || !this.hasCome(response)) return;
    const rowClassData = response.data.map((row) => ({ id: row.id, name: classLabel(row) }));
    const class_id = chosenOrFirst(this.state.class_id, rowClassData);
    this.setState({ rowClassData, class_id });
    await this._fetchStudentData(yearId, class_id);
  }

  async _fetchStudentData(yearId: Id, classId: Id): Promise<void> {
    const { client, isStale } = this.begin('lists');
    const response = await schoolStudents(client, 'year_id class_id limit offset lang', { yearId, classId });
    if (isStale() || (!this.hasCome(response) && isUnanswered(response))) return;
    const rowUserData = response.ok ? response.data.map((row) => ({ id: row.user_id, name: row.student_name })) : [];
    this.setState({ rowUserData, user_id: chosenOrFirst(this.state.user_id, rowUserData) });
  }

  /** For a choice on which other lists depend. */
  private changeAndReload<Key extends keyof VideoFilterState>(change: Pick<VideoFilterState, Key>): void {
    this.setState(change);
    void this._fetchData();
  }

  private readonly chooseType = (typeSelectedIndex: number): void => {
    if (typeSelectedIndex !== this.state.typeSelectedIndex) this.changeAndReload({ ...belowYear, typeSelectedIndex });
  };

  private readonly finish = (): void => {
    if (this.closed) return;
    const { typeSelectedIndex: type_index, year_id, grade_id, class_id, user_id } = this.state;
    // Into the shared record first: `setParams` puts a new one in its place.
    const record = Object.assign(this.params, { type_index, year_id, grade_id, class_id, user_id });
    this.navigation.setParams(record);
    this.navigation.goBack();
    const list = record.preScreen;
    list?.setState({ rowData: [] }, () => void list._fetchData(type_index, year_id, grade_id, class_id, user_id));
  };

  private renderBox(label: string, choices: readonly Choice[], id: Id, choose: (id: Id) => void, cancel?: string) {
    const { hitChoose, hitCancel } = filterPack[this.language];
    const ask = () =>
      askToChoose(choices, { title: hitChoose, cancel: cancel ?? hitCancel }, (choice) => choice && choose(choice.id));
    return <ChoiceBox label={label} value={nameOf(choices, id)} hasArrow={choices.length > 0} onPress={ask} />;
  }

  render() {
    const { state, type } = this;
    const texts = filterPack[this.language];
    const ownChild = type === 'student' && isParent(this.root.asyncStorage);
    const choosesStudent = type === 'student' && !ownChild;
    const chooseYear = (year_id: Id) => this.changeAndReload({ ...belowYear, year_id });
    const chooseGrade = (grade_id: Id) => this.setState({ ...belowYear, grade_id });
    const chooseClass = (class_id: Id) => this.changeAndReload({ ...belowYear, class_id });
    const chooseStudent = (user_id: Id) => this.setState({ user_id, grade_id: '' });
    return (
      <FormPage sideMargin={space.xl} contentContainerStyle={styles.form}>
        {state.hasFailed && <RetryLine what="choicesNotLoaded" onRetry={() => void this._fetchData()} />}
        <TypeRows chosen={state.typeSelectedIndex} onChoose={this.chooseType} />
        {!ownChild && this.renderBox(texts.yearTxt, state.rowYearData, state.year_id, chooseYear, 'Cancel')}
        {type === 'grade' && this.renderBox(texts.gradeTxt, state.rowGradeData, state.grade_id, chooseGrade)}
        {(type === 'class' || choosesStudent) &&
          this.renderBox(texts.classTxt, state.rowClassData, state.class_id, chooseClass)}
        {choosesStudent &&
          state.rowUserData.length > 0 &&
          this.renderBox(texts.studentTxt, state.rowUserData, state.user_id, chooseStudent)}
        <Button label={texts.hitFinish} onPress={this.finish} style={styles.finish} />
      </FormPage>
    );
  }
}

const styles = StyleSheet.create({ form: { justifyContent: 'flex-start' }, finish: { marginTop: space.s } });
