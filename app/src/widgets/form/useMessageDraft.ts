import { useKeptDraft } from "./useKeptDraft";

/** A note or a reply, by what it is about. It waits until it is sent. */
export const useMessageDraft = (about: string) => {
  const [text = "", change] = useKeptDraft<string>(about);
  return {
    text,
    type: (typed: string) => change(() => typed || undefined),
    /** What was typed on while it was on its way stays. */
    sent: (message: string) =>
      change((now = "") => (now.startsWith(message) ? now.slice(message.length) || undefined : now)),
  };
};
