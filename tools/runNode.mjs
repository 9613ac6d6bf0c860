import { spawn } from 'node:child_process';

/** With 'inherit' the program speaks at once. With 'pipe' its words come when it ends, so that several don't mix. */
export function runNode(command, stdio = 'inherit') {
  const program = spawn(process.execPath, command, { stdio });
  let said = '';
  for (const stream of [program.stdout, program.stderr])
    stream?.setEncoding('utf8').on('data', (part) => (said += part));
  return new Promise((resolve) => program.on('close', (code) => resolve({ code: code ?? 1, said })));
}
