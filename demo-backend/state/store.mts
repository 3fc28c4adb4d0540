import { createHash } from 'node:crypto';
import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { seedBuyers } from '../data/buyers.mts';
import type { Buyer, OrganizationState, Payment, Session } from './types.mts';

/** Keeps one JSON file per organization and writes it before an answer leaves. */
export class Store {
  private readonly loaded = new Map<string, { state: OrganizationState; saved: string }>();

  constructor(readonly folder: string) {
    mkdirSync(join(folder, 'uploads'), { recursive: true });
  }

  /** State of an organization; the caller has checked the id. */
  organization(id: string): OrganizationState {
    const known = this.loaded.get(id);
    if (known) {
      return known.state;
    }
    const saved = this.read(id);
    const state: OrganizationState = saved ? JSON.parse(saved) : emptyState();
    this.loaded.set(id, { state, saved });
    return state;
  }

  /** A payment of any organization: the bank knows it by its id alone. */
  payment(id: string): { state: OrganizationState; payment: Payment } | undefined {
    for (const { state } of this.loaded.values()) {
      const payment = state.payments[id];
      if (payment) {
        return { state, payment };
      }
    }
    return undefined;
  }

  /** Remembers everything as it is now; the returned function brings it back. */
  bookmark(): () => void {
    const texts = [...this.loaded].map(([id, { state }]) => [id, JSON.stringify(state)] as const);
    return () => texts.forEach(([id, saved]) => this.loaded.set(id, { state: JSON.parse(saved), saved }));
  }

  save(): void {
    for (const [id, entry] of this.loaded) {
      const text = JSON.stringify(entry.state);
      if (text === entry.saved) {
        continue;
      }
      const file = this.file(id);
      writeFileSync(`${file}.new`, text);
      renameSync(`${file}.new`, file);
      entry.saved = text;
    }
  }

  private read(id: string): string {
    try {
      return readFileSync(this.file(id), 'utf8');
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') {
        return '';
      }
      throw error;
    }
  }

  private file(id: string): string {
    return join(this.folder, `${id}.json`);
  }
}

/** The session of a device. Any token opens one; only its hash is kept. */
export function sessionOf(state: OrganizationState, token: string): Session {
  const key = createHash('sha256').update(token).digest('hex');
  return (state.sessions[key] ??= { values: {} });
}

export function signedInBuyer(state: OrganizationState, session: Session): Buyer | undefined {
  return session.phone ? state.buyers[session.phone] : undefined;
}

function emptyState(): OrganizationState {
  const buyers = Object.fromEntries(seedBuyers().map((buyer) => [buyer.phone, buyer]));
  return {
    sessions: {},
    codes: {},
    buyers,
    invited: ['79000000003'],
    payments: {},
    tillCodes: {},
  };
}
