const key = "kestrin_handled";
const mostKept = 30;

/**
 * False for something that was already handled, even in an earlier run. When the phone has ended the app and people
 * return by the list of recent apps, it delivers the link or notification that had started the app then once more.
 */
export const isNew = (mark: string): boolean => {
  const handled = (localStorage.getItem(key) ?? "").split("\n");
  if (handled.includes(mark)) return false;
  localStorage.setItem(key, [mark, ...handled].slice(0, mostKept).join("\n"));
  return true;
};
