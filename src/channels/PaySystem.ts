/** A stand-in: paying comes later. Start-up already gives it its place among the listeners of the bus. */
class PaySystem {
  subscribe(): void {}
}

export const paySystem = new PaySystem();
