export function installSimulatedPhone(): void {
  // Replaced as soon as the first simulated facility exists.
}
