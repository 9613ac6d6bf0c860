import { host } from '../../host';
import { twice } from './shell';

/** How long a company takes to answer. */
const PACE = 300;

export interface SignInAnswers {
  onLoginSuccess(result: string | null): void;
  onLoginFailure(stage: string | null, message: string | null, code: number): void;
}

/** How a sign-in ends. What is to be said later comes when a company usually answers. */
export type SignInPlan = (answer: SignInAnswers, result: string, later: (say: () => void) => void) => void;

/** A company's own sign-in. Its player signs in, unless a test has other plans with him. */
export class FakeSignIn {
  /** What becomes of the next ones. */
  readonly plans: SignInPlan[] = [];

  constructor(private readonly result: object) {}

  open(answer: SignInAnswers): void {
    const plan = this.plans.shift() ?? signIn;
    plan(answer, JSON.stringify(this.result), (say) => host.setTimeout(say, PACE));
  }
}

const signIn: SignInPlan = (answer, result, later) => later(() => twice(() => answer.onLoginSuccess(result)));
