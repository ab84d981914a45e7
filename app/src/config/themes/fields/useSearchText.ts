import { useEffect, useEffectEvent, useRef, useState } from "react";

/** The text of a search field. It is reported once people pause, and only when it changed since the last time. */
export function useSearchText(onSearch: (text: string) => void, initial = "", pause = 150) {
  const [text, setText] = useState(initial);
  const reported = useRef(initial);
  const report = useEffectEvent(onSearch);

  useEffect(() => {
    if (text === reported.current) return undefined;
    const timer = setTimeout(() => {
      reported.current = text;
      report(text);
    }, pause);
    return () => clearTimeout(timer);
  }, [text, pause]);

  return [text, setText] as const;
}
