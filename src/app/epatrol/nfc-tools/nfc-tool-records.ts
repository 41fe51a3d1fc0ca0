type Id = number | string;

interface Named {
  readonly id: Id;
  readonly name: string;
}

/** A management office with the buildings that patrols may pass. */
export interface NfcToolMo extends Named {
  readonly buildings: readonly Named[] | null;
}

export interface NfcToolRoute {
  readonly id: Id;
  readonly routeName: string;
}

/** A checkpoint on a route. */
export interface NfcLocation {
  readonly id: Id;
  readonly location: string;
  readonly patrolBuildingLocation: { readonly building: { readonly code: string } };
  /** Null as long as no tag is registered. */
  readonly nfcTags: { readonly createdDate: string } | null;
  /** Its place on the route, from 1; a route may pass a checkpoint twice. Numbered here. */
  readonly index: number;
}

/** A route through the checkpoint that a tag is registered to. */
export interface RegisteredRoute {
  readonly locationName: string;
  readonly routeName: string;
  readonly firstBuildCode: string;
  readonly lastBuildCode: string;
}

export interface NfcRegistrationResult {
  /** "FAILED", or anything else for a tag that is registered now. */
  readonly status: string;
  /** Where the tag is registered already, if that is why it was refused. */
  readonly data?: readonly RegisteredRoute[] | null;
}

export interface NfcTagRoute extends RegisteredRoute {
  /** Empty when no route leads to the checkpoint: the element then only names that. */
  readonly id?: Id | null;
}
