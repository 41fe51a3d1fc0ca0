/** The signed-in user as the server knows them. */
export interface UserProfile {
  /** The key by which work-order staff records refer to the user. */
  readonly aamId: string;
  readonly contactNo: string;
  readonly department: string;
  readonly displayName: string;
  readonly email: string;
  /** Absent until the user has chosen one. */
  readonly langPreference?: string;
  readonly loginName: string;
  readonly title: string;
  readonly userId: string | number;
  readonly operationCodeList: readonly string[];
}
