/** The server's information about versions of this app, as texts such as "1.10.2". */
export interface Release {
  readonly minimum?: string;
  readonly latest?: string;
  /** HTML that people wrote. */
  readonly notes?: string;
  readonly storeLink?: string;
}

export type UpdateNeed = "none" | "available" | "required";

const isOlder = (version: string, other: string) => {
  const [a, b] = [version, other].map((text) => (text.match(/\d+/g) ?? []).map(Number)) as [
    number[],
    number[],
  ];
  const differing = [...a.keys(), ...b.keys()].find((place) => (a[place] ?? 0) !== (b[place] ?? 0));
  return differing !== undefined && (a[differing] ?? 0) < (b[differing] ?? 0);
};

export const updateNeed = (version: string, { minimum, latest }: Release): UpdateNeed => {
  // A minimum that the store can't satisfy is a mistake, and would lock people out for good.
  const isPossible = minimum !== undefined && (latest === undefined || !isOlder(latest, minimum));
  if (isPossible && isOlder(version, minimum)) return "required";
  return latest !== undefined && isOlder(version, latest) ? "available" : "none";
};
