export function installSimulatedPhone(): void {
  // A production build talks to real hardware only.
}
