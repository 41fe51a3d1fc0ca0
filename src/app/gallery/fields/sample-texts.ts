/*
 * Supplies sample wording in three languages and a signal that picks the set for the current one.
 * The English object sets the shape the other two must follow. Sections read the signal in
 * templates and computed values, so their texts change along with the language, and a small helper
 * turns plain labels into keyed options.
 */
import { computed, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';

const en = {
  states: { empty: 'Empty', filled: 'Filled', wrong: 'Wrong', disabled: 'Disabled' },
  label: 'Building',
  placeholder: 'Choose a building',
  remark: 'Remarks',
  remarkHint: 'The tenant reads this too',
  remarkText: 'Exhaust fan in the kitchen has stopped. Breaker trips when it is switched on again.',
  staffNo: 'Staff number',
  staffNoHint: 'Letters and digits',
  password: 'Password',
  required: 'Please fill this in',
  search: 'Search',
  buildings: [
    'Harbour Tower',
    'Podium shops',
    'Car park B2',
    'Plant room, 17th floor, east wing, behind the lift lobby',
  ],
  trades: ['Electrical', 'Plumbing', 'Lifts', 'Fire services', 'Air conditioning'],
  period: 'This week',
};

/**
 * A key left out of tc or sc fails to compile, but array lengths are not checked. Keep four
 * buildings and five trades in each, as sections read them by position, such as buildings[3].
 */
type SampleTexts = typeof en;

const tc: SampleTexts = {
  states: { empty: '未填', filled: '已填', wrong: '有誤', disabled: '停用' },
  label: '大廈',
  placeholder: '請選擇大廈',
  remark: '備註',
  remarkHint: '租戶亦會看到此備註',
  remarkText: '廚房抽氣扇停止運作，重新開啟時總掣跳掣，請盡快派員檢查。',
  staffNo: '員工編號',
  staffNoHint: '英文字母及數字',
  password: '密碼',
  required: '請填寫此欄',
  search: '搜尋',
  buildings: ['海港大廈', '基座商場', '地庫二層停車場', '十七樓東翼升降機大堂後方機房及水泵房'],
  trades: ['電力', '水務', '升降機', '消防', '冷氣'],
  period: '本星期',
};

const sc: SampleTexts = {
  states: { empty: '未填', filled: '已填', wrong: '有误', disabled: '停用' },
  label: '大厦',
  placeholder: '请选择大厦',
  remark: '备注',
  remarkHint: '租户也会看到此备注',
  remarkText: '厨房抽气扇停止运作，重新开启时总闸跳闸，请尽快派人检查。',
  staffNo: '员工编号',
  staffNoHint: '英文字母及数字',
  password: '密码',
  required: '请填写此栏',
  search: '搜索',
  buildings: ['海港大厦', '基座商场', '地库二层停车场', '十七楼东翼电梯大堂后方机房及水泵房'],
  trades: ['电力', '水务', '电梯', '消防', '空调'],
  period: '本周',
};

/** What the fields of the gallery hold, in the language it shows. */
export function sampleTexts(): Signal<SampleTexts> {
  // This needs an injection context, so sampleTexts has to be called from a field initialiser or a
  // constructor.
  const translate = inject(TranslateService);
  // Stays undefined until the language changes after this call.
  const change = toSignal(translate.onLangChange);
  // Takes the language of the last change, else the current one, else 'en'. A code without texts,
  // such as 'fr', also ends up with English.
  return computed(() => ({ en, tc, sc })[change()?.lang ?? translate.getCurrentLang() ?? 'en'] ?? en);
}

/**
 * Keys are positions as strings: ['a', 'b'] gives '0' and '1'. They stay equal across languages,
 * but shift when a label is inserted.
 */
export const options = (labels: readonly string[]) =>
  labels.map((label, index) => ({ key: String(index), label }));
