import { Keyboard, StyleSheet } from 'react-native';
import { isUnanswered } from '../../api';
import { type HeaderOptions, ScreenBase, type ScreenContext } from '../../shell';
import { Button, ChoiceBox, Field, FormPage, RetryLine, space } from '../../ui';
import { askToChoose, type Choice, nameOf } from '../choices';
import { _fetchCategoryData, _fetchMediumData } from './calls';
import { type LibraryCriteria, noCriteria } from './criteria';
import { filterPack } from './texts';

type Choices = readonly Choice<string>[];

interface LibraryFilterState {
  categoryData: Choices;
  mediumData: Choices;
  /** They got no response. */
  hasFailed: boolean;
  /** What the form shows; empty for nothing. */
  passKeyword: string;
  passCategory: string;
  passMedium: string;
  passStatus: string;
}

const ifAmong = (choices: Choices, id: string) => choices.find((choice) => choice.id === id)?.id;

/** The criteria of the library's list. */
export class LibraryFilter extends ScreenBase<'LibraryFilter', LibraryFilterState> {
  readonly screenName = 'LibraryFilter';

  override state: LibraryFilterState = {
    categoryData: [],
    mediumData: [],
    hasFailed: false,
    passKeyword: '',
    passCategory: '',
    passMedium: '',
    passStatus: '',
  };

  static override headerOptions(_: unknown, { app }: ScreenContext): HeaderOptions {
    return { title: filterPack[app.state.language].title };
  }

  override didMount(): void {
    this.load();
  }

  private readonly load = (): void => void this.whileBusy(() => this._fetchData(), 'isLoading');

  private get statusData(): Choices {
    const texts = filterPack[this.language];
    return [
      { id: '0', name: texts.status_onShelf },
      { id: '2', name: texts.status_onLoan },
      { id: '4', name: texts.status_reserved },
    ];
  }

  /** The criteria that are set show only once both lists have come. */
  async _fetchData(): Promise<void> {
    const { client, isStale } = this.begin();
    this.setState({ hasFailed: false });
    const categories = await _fetchCategoryData(client);
    const media = categories.ok ? await _fetchMediumData(client) : categories;
    if (isStale()) return;
    if (!categories.ok || !media.ok) return this.setState({ hasFailed: isUnanswered(media) });
    const set = { ...noCriteria, ...this.params };
    // What was entered meanwhile, past the busy overlay, stays.
    this.setState(({ passKeyword, passStatus }) => ({
      categoryData: categories.data,
      mediumData: media.data,
      passKeyword: passKeyword || set.passLibraryKeyword,
      passCategory: ifAmong(categories.data, set.passLibraryCategory) ?? '',
      passMedium: ifAmong(media.data, set.passLibraryMedium) ?? '',
      passStatus: passStatus || (ifAmong(this.statusData, set.passLibraryStatus) ?? ''),
    }));
  }

  private readonly finish = (): void => {
    if (this.closed) return;
    const { categoryData, mediumData, passKeyword, passCategory, passMedium, passStatus } = this.state;
    const { preScreen: library } = Object.assign(this.params, {
      passLibraryKeyword: passKeyword.trim(),
      passLibraryCategory: passCategory,
      passLibraryMedium: passMedium,
      passLibraryStatus: passStatus,
      passLibraryCategoryTxt: nameOf(categoryData, passCategory),
      passLibraryMediumTxt: nameOf(mediumData, passMedium),
      passLibraryStatusTxt: nameOf(this.statusData, passStatus),
    } satisfies LibraryCriteria);
    this.navigation.goBack();
    library?.setState({ rowData: [], offset: 0, loadMore: false }, () => void library._fetchData());
  };

  private renderBox(kind: 'Category' | 'Medium' | 'Status', choices: Choices) {
    const texts = filterPack[this.language];
    const title = texts[`hit${kind}`];
    const id = this.state[`pass${kind}`];
    const ask = () => {
      Keyboard.dismiss();
      askToChoose(choices, { title, cancel: texts.hitCancel }, (choice) => {
        if (choice) this.setState((state) => ({ ...state, [`pass${kind}`]: choice.id }));
      });
    };
    const value = id === '' ? texts.hitChoose : nameOf(choices, id);
    return <ChoiceBox label={`${title}:`} value={value} empty={id === ''} onPress={ask} />;
  }

  render() {
    const { categoryData, mediumData, passKeyword, hasFailed } = this.state;
    const texts = filterPack[this.language];
    return (
      <FormPage sideMargin={space.xl} contentContainerStyle={styles.form}>
        {hasFailed && <RetryLine what="choicesNotLoaded" onRetry={this.load} />}
        <Field
          placeholder={texts.hitKeyword}
          value={passKeyword}
          onChangeText={(text) => this.setState({ passKeyword: text })}
        />
        {this.renderBox('Category', categoryData)}
        {this.renderBox('Medium', mediumData)}
        {this.renderBox('Status', this.statusData)}
        <Button label={texts.hitFinish} onPress={this.finish} style={styles.finish} />
      </FormPage>
    );
  }
}

const styles = StyleSheet.create({ form: { justifyContent: 'flex-start' }, finish: { marginTop: space.s } });
