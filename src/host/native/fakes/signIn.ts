import { host } from '../../host';

/** How long a company takes to answer. */
const PACE = 300;

export interface SignInAnswers {
  onLoginSuccess(result: string): void;
  onLoginFailure(stage: string, message: string, code: number): void;
}

/** A company's own sign-in. Its player signs in, unless a test has other plans with him. */
export class FakeSignIn {
  /** What becomes of the next ones. */
  readonly plans: ((answer: SignInAnswers, result: string) => void)[] = [];

  constructor(private readonly result: object) {}

  open(answer: SignInAnswers): void {
    const plan = this.plans.shift();
    const result = JSON.stringify(this.result);
    if (plan) plan(answer, result);
    else host.setTimeout(() => answer.onLoginSuccess(result), PACE);
  }
}
