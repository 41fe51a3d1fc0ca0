import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { logSentence } from './log-sentence';
import { setUpCore } from '../session/session.testing';

it.each([
  ['由{{user}}報告缺陷', { user: 'Kenny Lai' }, '由 Kenny Lai 報告缺陷'],
  ['{{user}}轉交予{{assignee}}', { user: 'Kenny Lai', assignee: 'Team 2' }, 'Kenny Lai 轉交予 Team 2'],
  ['{{user}}轉交予{{assignee}}', { user: '你', assignee: '黃志強' }, '你轉交予黃志強'],
  ['{{user}} has arrived', { user: 'Kenny Lai', assignee: null }, 'Kenny Lai has arrived'],
  ['{{user}} passed to {{assignee}}', { user: 'You', assignee: '黃志強' }, 'You passed to 黃志強'],
])('sets names in "%s" apart where their letters ask for it', (text, names, sentence) => {
  setUpCore();
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('tc', { text });
  translate.use('tc');
  expect(logSentence(translate, 'text', names)).toBe(sentence);
});
