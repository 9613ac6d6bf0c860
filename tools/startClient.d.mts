import type { GameServer } from '../server/main';

export interface RunningClient {
  address: string;
  server: GameServer;
  close(): Promise<void>;
}

export function startClient(options?: {
  port?: number;
  log?: boolean;
  isOpen?: boolean;
  /** A folder of art that takes the place of what is drawn. */
  realFiles?: string;
}): Promise<RunningClient>;
