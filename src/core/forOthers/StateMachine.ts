import { engine } from '../../engine/engine';
/** Anything but 0, which stands for no state. */
export type StateID = number | string;

export interface IState<Params = unknown> {
  getStateID(): StateID;
  onEnter(machine: StateMachine<Params>, previous: IState<Params> | null, params?: Params): void;
  onLeave(next: IState<Params> | null, params?: Params): void;
  /** The state to switch to; 0 or nothing to stay. */
  nextState(): StateID | null | undefined;
  nextParams(): Params | undefined;
  update(): void;
}

/** States by id, of which one at most is current. */
export class StateMachine<Params = unknown> {
  private readonly states = new Map<StateID, IState<Params>>();
  private current: IState<Params> | null = null;

  get curStateID(): StateID {
    return this.current?.getStateID() ?? 0;
  }

  register(state: IState<Params> | null | undefined): boolean {
    if (!state) {
      engine.console.warn('StateMachine', 'StateMachine.RegisterState state is Null!');
      return false;
    }
    const id = state.getStateID();
    if (this.states.has(id)) {
      engine.console.warn('StateMachine', `StateMachine.RegisterState mStateDic hava this key key = ${id}`);
      return false;
    }
    this.states.set(id, state);
    return true;
  }

  /** The current state stays. */
  removeState(id: StateID): boolean {
    return !this.inState(id) && this.states.delete(id);
  }

  getState(id: StateID): IState<Params> | undefined {
    return this.states.get(id);
  }

  switchState(id: StateID, params?: Params): boolean {
    const next = this.states.get(id);
    if (!next || this.inState(id)) return false;
    const previous = this.current;
    previous?.onLeave(next, params);
    this.current = next;
    next.onEnter(this, previous, params);
    return true;
  }

  stopState(params?: Params): void {
    this.current?.onLeave(null, params);
    this.current = null;
  }

  inState(id: StateID): boolean {
    return this.current?.getStateID() === id;
  }

  /** The current state either asks for a switch or does its work. */
  update(): void {
    const state = this.current;
    const next = state?.nextState();
    if (next) this.switchState(next, state?.nextParams());
    else state?.update();
  }
}
