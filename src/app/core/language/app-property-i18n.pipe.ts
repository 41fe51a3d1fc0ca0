import { Pipe, type PipeTransform } from '@angular/core';
import { traitsOf } from './language';

/**
 * The text of a record that carries an English and a Chinese one, such as `engTitle` and `zhTitle`. With `fallback`
 * the other one stands in for an empty text.
 */
@Pipe({ name: 'appPropertyI18N' })
export class AppPropertyI18NPipe implements PipeTransform {
  transform(record: object | null | undefined, language: string, suffix: string, fallback = false): string {
    const texts = record as Record<string, string | null | undefined> | null | undefined;
    const [own, other] = (traitsOf(language)?.documentTexts ?? []).map(
      (prefix) => texts?.[prefix + suffix] ?? '',
    );
    return own || (fallback && other) || '';
  }
}
