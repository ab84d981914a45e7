import { useEffect, useEffectEvent, useRef, useState } from "react";

/** The text of a search field. It is reported once people pause, and only when it changed since the last time. */
export function useSearchText(onSearch: (text: string) => void, initial = "") {
  const [text, setText] = useState(initial);
  const reported = useRef(initial);
  const report = useEffectEvent(onSearch);

  useEffect(() => {
    if (text === reported.current) return undefined;
    const timer = setTimeout(() => {
      reported.current = text;
      report(text);
    }, 150);
    return () => clearTimeout(timer);
  }, [text]);

  return [text, setText] as const;
}
