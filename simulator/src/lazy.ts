/** Makes something costly when it is first asked for, so that a new world stays cheap. */
export function lazy<T>(make: () => T) {
  let made: { value: T } | undefined;
  return () => (made ??= { value: make() }).value;
}
