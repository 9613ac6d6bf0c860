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
}): Promise<RunningClient>;
