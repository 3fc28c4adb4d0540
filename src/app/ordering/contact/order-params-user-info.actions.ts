/*
 * Carries one new value per action from the service to the state class, whose handler for that
 * action patches it into the model; NGXS tells actions apart by their static type, so each text
 * has to stay unique.
 */
import type { Cutlery } from './order-params-user-info.state';

export class SetName {
  static readonly type = '[OrderParamsUserInfo] Set user name';
  constructor(readonly name: string) {}
}

export class SetSurname {
  static readonly type = '[OrderParamsUserInfo] Set user surname';
  constructor(readonly surname: string) {}
}

export class SetMiddleName {
  static readonly type = '[OrderParamsUserInfo] Set user middle name';
  constructor(readonly middleName: string) {}
}

export class SetPhone {
  static readonly type = '[OrderParamsUserInfo] Set user phone';
  constructor(readonly phone: string) {}
}

export class SetPersons {
  static readonly type = '[OrderParamsUserInfo] Set count of persons';
  constructor(readonly persons: number) {}
}

export class SetCutlery {
  static readonly type = '[OrderParamsUserInfo] Set cutlery';
  constructor(readonly cutlery: Cutlery) {}
}
