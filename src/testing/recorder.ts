/** A service for tests that answers every call with nothing and writes it down as text. */
export function recorder<T extends object>(name: string, log: string[], own: Partial<T> = {}): T {
  return new Proxy(own as T, {
    get: (target, key) => {
      // Else whoever awaits the service would wait for ever.
      if (key === 'then') {
        return undefined;
      }
      return (
        Reflect.get(target, key) ??
        ((...args: unknown[]) => {
          const given = args.slice(0, 1 + args.map((arg) => arg !== undefined).lastIndexOf(true));
          const texts = given.map((arg) => JSON.stringify(arg) ?? 'undefined');
          log.push(`${name}.${String(key)}(${texts.join(', ')})`);
        })
      );
    },
  });
}
