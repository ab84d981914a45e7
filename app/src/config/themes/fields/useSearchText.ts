import { useEffect, useEffectEvent, useRef, useState } from "react";

/** The text of a search field. It is reported once people pause or empty it, and only when it has changed. */
export function useSearchText(onSearch: (text: string) => void, initial = "", pause = 150) {
  const [text, setText] = useState(initial);
  const reported = useRef(initial);
  const report = useEffectEvent(onSearch);

  useEffect(() => {
    if (text === reported.current) return undefined;
    const tell = () => {
      reported.current = text;
      report(text);
    };
    const timer = setTimeout(tell, text === "" ? 0 : pause);
    return () => clearTimeout(timer);
  }, [text, pause]);

  return [text, setText] as const;
}
