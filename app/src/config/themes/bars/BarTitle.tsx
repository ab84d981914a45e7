import { useLayoutEffect, useRef, useState } from "react";
import { KsInfoButton } from "../overlay/KsInfoButton";
import styles from "./KsAppBar.module.css";

/** One line, whatever its length. */
export function BarTitle({ text }: { text: string }) {
  const row = useRef<HTMLDivElement>(null);
  const title = useRef<HTMLHeadingElement>(null);
  const [cut, setCut] = useState(false);

  useLayoutEffect(() => {
    // Compared with the whole row, so that the info button doesn't decide about itself.
    const measure = () => setCut(title.current!.scrollWidth > row.current!.clientWidth);
    const watcher = new ResizeObserver(measure);
    watcher.observe(row.current!);
    watcher.observe(title.current!);
    measure();
    return () => watcher.disconnect();
  }, []);

  return (
    <div ref={row} className={styles.titleRow}>
      <h1 ref={title} className={styles.title} dir="auto">
        {text}
      </h1>
      {cut && <KsInfoButton text={text} />}
    </div>
  );
}
