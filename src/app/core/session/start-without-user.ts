import { inject, Service } from '@angular/core';
import { CodeTables } from './code-tables';
import { UserLanguage } from '../language/user-language';

/** The start of pages for everybody, which asks for no token. */
@Service()
export class StartWithoutUser {
  private readonly tables = inject(CodeTables);
  private readonly language = inject(UserLanguage);

  async runExternalLoginSequence(): Promise<boolean> {
    try {
      await this.language.changeLanguageExternal();
      await this.tables.setCodeDescriptions();
      return true;
    } catch (failure) {
      console.error(failure);
      return false;
    }
  }
}
