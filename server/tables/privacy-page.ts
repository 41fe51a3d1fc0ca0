/*
 * Wraps the terms of use as a code table with a single entry, so they have the same shape as the
 * other tables. The HTML of each language is put together from a title and paragraphs and goes
 * into the description.
 */
import type { CodeDescription } from './code-tables.ts';

/** The terms that a new user accepts before the first sign-in, as HTML. */
export function makePrivacyPage(): CodeDescription[] {
  // Title and paragraphs go in unescaped. That lets the texts carry their own bold and italic
  // tags, but also means that a literal ampersand has to be written as an entity, as in the
  // English title.
  const page = (title: string, ...paragraphs: string[]) =>
    `<h2 style="text-align: center">${title}</h2>${paragraphs.map((text) => `<p>${text}</p>`).join('')}`;
  // The three languages hold the same four paragraphs in the same order, so a change to one has to
  // be made in the others too.
  return [
    {
      code: 'PRIVACY_PAGE',
      value: 'PRIVACY_PAGE',
      codeValue: 'PRIVACY_PAGE',
      active: true,
      displaySeq: 1,
      codeDescriptions: [
        {
          lang: 'en-us',
          subDescription: '',
          description: page(
            'Terms &amp; Conditions',
            'Brellin Workplace is for staff and appointed contractors of Brellin. Please use it for your work only and keep your phone locked.',
            'The app uses the <b>camera</b>, <b>photos</b>, <b>NFC</b> and your <b>location</b> only while you record work, defects or patrols. What you record is kept with the property records of the site.',
            'Your name, staff number and contact number are shown to colleagues who work on the same case. They are not passed on to anybody else.',
            'You may ask for a copy of your personal data, or have it corrected, at <i>privacy@brellin.example</i>.',
          ),
        },
        {
          lang: 'zh-hk',
          subDescription: '',
          description: page(
            '條款及細則',
            'Brellin Workplace 供 Brellin 員工及獲委任的承辦商使用。請只作工作用途，並將手機上鎖。',
            '本應用程式只會在你記錄工作、缺陷或巡邏時使用<b>相機</b>、<b>相片</b>、<b>NFC</b> 及<b>位置</b>。所記錄的資料會與該物業的紀錄一併保存。',
            '你的姓名、職員編號及聯絡電話會向處理同一個案的同事顯示，不會轉交他人。',
            '如要索取或更正個人資料，請電郵至 <i>privacy@brellin.example</i>。',
          ),
        },
        {
          lang: 'zh-cn',
          subDescription: '',
          description: page(
            '条款及细则',
            'Brellin Workplace 供 Brellin 员工及获委任的承包商使用。请仅作工作用途，并将手机上锁。',
            '本应用只会在你记录工作、缺陷或巡逻时使用<b>相机</b>、<b>照片</b>、<b>NFC</b> 及<b>位置</b>。所记录的资料会与该物业的记录一并保存。',
            '你的姓名、员工编号及联系电话会向处理同一个案的同事显示，不会转交他人。',
            '如需索取或更正个人资料，请电邮至 <i>privacy@brellin.example</i>。',
          ),
        },
      ],
    },
  ];
}
