import { computed, inject, type Signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { DateService } from '../../core/date/date.service';
import { CodeTables } from '../../core/session/code-tables';
import type { Language } from '../../core/language/language';
import type { CommunicationDocument } from './communication-document';
import { priorities } from './document-kind';
import { getAcknowledgeTip } from './due-text';

/** What cards, detail and acknowledge bar say of a document, in the user's language. For a component's fields. */
export function documentTexts(document: Signal<CommunicationDocument>) {
  const dates = inject(DateService);
  const tables = inject(CodeTables);
  const translate = inject(TranslateService);
  const language = computed(() => translate.currentLang() as Language);
  // One without a deadline can be acknowledged as long as it counts.
  const ackDeadline = () => document().ackDeadline || document().expiryDateTime;
  const tipOf = (time: () => string) =>
    computed(() => {
      // Weekdays have their names from the language.
      language();
      return getAcknowledgeTip(dates, time());
    });

  return {
    language,
    ackDeadline,
    /** Null when it can no longer be acknowledged. */
    ackDeadlineShow: tipOf(ackDeadline),
    /** Null for an expired document. */
    expiryDateShow: tipOf(() => document().expiryDateTime),
    tags: computed(() => {
      const known = new Map(tables.activeTagDesc().map((tag) => [String(tag.id), tag[language()]]));
      return (document().documentTags ?? []).map(({ id, tagId }) => ({ id, name: known.get(String(tagId)) }));
    }),
    priority: computed(() => priorities.find(({ value }) => value === document().priority)),
    /** The server's word for it. Nothing says which of its tables it stands in. */
    priorityTitle: computed(
      () => tables.activeCodeDesc().findLast(({ value }) => value === document().priority)?.[language()],
    ),
    isInstruction: computed(() => document().documentType === 'instruction'),
  };
}
