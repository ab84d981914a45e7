/** Creates something expensive when it is first needed, so that a reset is fast. */
export function lazy<T>(make: () => T) {
  let made: { value: T } | undefined;
  return () => (made ??= { value: make() }).value;
}
