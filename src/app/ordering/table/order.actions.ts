/*
 * Defines the messages that change the table's state. NGXS finds the handler in OrderState by the
 * static type, and the constructor's readonly field carries the new value. OrderStateService
 * dispatches them, except for loading and resetting.
 */
import type { SalePoint } from '../../backend/types/place';
import type { OrderStateModel } from './order.state';
import type { Id } from '../../backend/types/id';

/** An earlier run's state has been read from the device. */
export class LoadOrderState {
  /**
   * Must differ from the type of every other action, or the handlers of both would run.
   */
  static readonly type = '[Order] Load state';
  /**
   * Fields that are missing keep their present value, since the handler patches.
   */
  constructor(readonly state: Partial<OrderStateModel>) {}
}

/**
 * Unlike ClearRegisteredDesk, this also puts isAddOrderAllow back to false.
 */
export class ResetOrderState {
  static readonly type = '[Order] Reset state';
}

export class SetQrUrlDesk {
  static readonly type = '[Order] Set qr url desk';
  constructor(readonly qrUrlDesk: string) {}
}

export class SetDeskNumber {
  static readonly type = '[Order] Set desk number';
  constructor(readonly deskNumber: string | number) {}
}

export class SetDeskTitle {
  static readonly type = '[Order] Set desk title';
  constructor(readonly deskTitle: string) {}
}

export class SetShowCaseId {
  static readonly type = '[Order] Set showcase id';
  constructor(readonly showCaseId: Id) {}
}

export class SetOrderId {
  static readonly type = '[Order] Set order id';
  constructor(readonly orderId: Id) {}
}

export class SetIsAddOrderAllow {
  static readonly type = '[Order] Set is add order allow';
  constructor(readonly isAddOrderAllow: boolean) {}
}

export class SetPhysicalSalePoint {
  static readonly type = '[Order] Set physical sale point';
  /**
   * With null the closing time is unknown, and payment isn't stopped for lateness.
   */
  constructor(readonly physicalSalePoint: SalePoint | null) {}
}

/** At that moment the buyer was surely at his table. */
export class SetLastSign {
  static readonly type = '[Order] Set last sign';
  constructor(readonly lastSign: number) {}
}

/** The buyer has left the table. */
export class ClearRegisteredDesk {
  static readonly type = '[Order] Clear registered desk';
}
