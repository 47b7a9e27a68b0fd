import { createRef } from 'react';
import { ScreenBase } from '../shell';
import { FilterBar, FilterButton, KeywordField, type ListFrameHandle, showWheelPicker } from '../ui';
import type { ListFilter } from './listFilter';
import { filterTexts } from './texts';

/** How long the wheel or the keyboard takes to go before the list changes. */
const beforeFiltering = 600;

export interface FilteredListState extends ListFilter {
  /** What the pickers offer; no categories while they couldn't be fetched. */
  noticeCategories: readonly string[];
  months: readonly string[];
  /** The last load got no response. */
  hasFailed: boolean;
  /** While a wheel picker is up, nothing else on the screen takes a touch. */
  pickerModalVisible: boolean;
}

/** A list under a bar that narrows it by month, category and keyword. */
export abstract class FilteredList<
  Name extends 'NewNoticeList' | 'NewMessageList',
  State extends FilteredListState,
> extends ScreenBase<Name, State> {
  protected readonly list = createRef<ListFrameHandle>();
  /** Whether the list glides to its first row when a picker opens, or jumps. */
  protected abstract readonly glidesToTop: boolean;
  private hideWheel: () => void = () => undefined;

  /** Shows what the filters leave of the list. */
  abstract _filterData(showsIndicator: boolean): void;

  protected filterSoon(): void {
    this.after(beforeFiltering, () => this._filterData(true));
  }

  private change(part: Partial<FilteredListState>): void {
    this.setState((state) => ({ ...state, ...part }));
  }

  _presentPicker(kind: 'month' | 'category'): void {
    if (kind === 'month') this._presentMonthPicker();
    else this._presentCatPicker();
  }

  _presentMonthPicker(): void {
    this.showPicker('monthPickerValue', this.state.months);
  }

  _presentCatPicker(): void {
    this.showPicker('categoryPickerValue', this.state.noticeCategories);
  }

  private showPicker(field: 'monthPickerValue' | 'categoryPickerValue', options: readonly string[]): void {
    this.list.current?.scrollToTop(this.glidesToTop);
    if (options.length === 0) return;
    const { confirm, cancel } = filterTexts[this.language];
    this.change({ pickerModalVisible: true });
    this.hideWheel = showWheelPicker({
      options,
      selectedIndex: options.indexOf(this.state[field]),
      confirm,
      cancel,
      onConfirm: (option) => {
        this.change({ [field]: option });
        this._hidePicker();
        this.filterSoon();
      },
      onCancel: () => this._goback(),
    });
  }

  /** The three filters keep their equal widths; "reset" hides the wheel. */
  _toggleFilterComponentWidth(mode: 'categoryPicker' | 'monthPicker' | 'reset'): void {
    if (mode === 'reset') this.hideWheel();
  }

  _hidePicker(): void {
    this._toggleFilterComponentWidth('reset');
    this.change({ pickerModalVisible: false });
  }

  /** Backs out of the picker; the choice stays as it was. */
  _goback(): void {
    this._hidePicker();
  }

  _setSearchKeyWordValue(searchKeyWordValue: string): void {
    this.change({ searchKeyWordValue });
  }

  protected renderFilterBar(joined = false) {
    const { monthPickerValue, categoryPickerValue, searchKeyWordValue } = this.state;
    return (
      <FilterBar joined={joined}>
        <FilterButton label={monthPickerValue} onPress={() => this._presentPicker('month')} />
        <FilterButton label={categoryPickerValue} onPress={() => this._presentPicker('category')} />
        <KeywordField
          value={searchKeyWordValue}
          onChangeText={(keyword) => this._setSearchKeyWordValue(keyword)}
          onFocus={() => this.list.current?.scrollToTop()}
          onBlur={() => this.filterSoon()}
        />
      </FilterBar>
    );
  }
}
