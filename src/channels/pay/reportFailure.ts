import { engine } from '../../engine/engine';

/** A cashier's failure, for the log. The order stays until the server says how it ended. */
export function reportFailure(stage: string | null, message: string | null, code: number): void {
  engine.console.error('PaySystem', stage, message, code);
}
