/** A newer app may have taken the place of this one, with other files. False without a network: then the page stays. */
export const startAnew = async (): Promise<boolean> => {
  const isReachable = await fetch("/", { cache: "no-store" }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (isReachable) location.reload();
  return isReachable;
};
