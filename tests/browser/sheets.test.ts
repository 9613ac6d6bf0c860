import { expect, test } from 'vitest';
import { sheetFiles } from '../../art';
import { startClient } from '../../tools/startClient.mjs';
import { openClient } from './client';

test('the client draws every sheet as the browser itself would', async () => {
  const client = await openClient({ served: await startClient() });
  const different: string[] = [];
  for (const file of sheetFiles()) {
    const call = `import('/tests/browser/sheetsInPage.ts').then((page) => page.differenceIn('${file}'))`;
    const percent = await client.page.evaluate<number>(call);
    if (percent > 1) different.push(`${file}: ${percent}`);
  }
  expect(different).toEqual([]);
  await client.close();
});
