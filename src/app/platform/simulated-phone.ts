import { SimulatedPhone } from './simulated/phone';

/** Puts `window.phone` on the page. It has to stand before the first facility asks what the app runs on. */
export function installSimulatedPhone(): void {
  Object.assign(window, { phone: new SimulatedPhone() });
}
