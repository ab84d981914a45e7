import { startTransition, useEffect, useLayoutEffect, useRef, useState, type ReactNode } from "react";
import { KsCard, KsIconChip } from "@/config/themes";
import { byPlace, EndlessList } from "@/widgets/EndlessList";
import { typeIcon } from "./placeLooks";
import { Branch, PlaceRow, type RowContext } from "./PlaceRow";
import type { SiteTree } from "./siteTree";
import styles from "./tree.module.css";

interface Props extends Omit<RowContext, "site"> {
  tree: SiteTree;
  isLong: boolean;
}

const rowHeight = 48;

const useIsTyping = (search: string) => {
  const [rested, setRested] = useState(search);
  useEffect(() => {
    const pause = setTimeout(() => startTransition(() => setRested(search)), 400);
    return () => clearTimeout(pause);
  }, [search]);
  return rested !== search;
};

export const SiteCard = ({ tree: { site, count, open, rows }, isLong, ...context }: Props) => {
  // Every key changes all rows: those in view render at once, the others when the typing pauses.
  const isTyping = useIsTyping(context.search);
  const items = isTyping ? rows.slice(0, Math.ceil(screen.height / rowHeight)) : rows;
  const ahead = isTyping ? 0 : 200;
  return (
    <section aria-label={site.name}>
      <KsCard padding={10}>
        <h2 className={styles.site}>
          <Branch
            leading={<KsIconChip icon={typeIcon(site.type)} />}
            title={site.name}
            subtitle={site.address}
            count={count}
            open={open}
            onTap={() => context.onToggle(site.id)}
          />
        </h2>
        {isLong ? (
          // Reserves the height before the rows render, so that the scroll position can be restored.
          <div style={{ minHeight: Math.max(0, rows.length - 1) * rowHeight }}>
            <EndlessList items={items} keyOf={byPlace} gap={0} rowHeight={rowHeight} ahead={ahead}>
              {(row) => <PlaceRow row={row} site={site} {...context} />}
            </EndlessList>
          </div>
        ) : (
          <Resizing>
            {rows.map((row) => (
              <PlaceRow key={row.id} row={row} site={site} {...context} />
            ))}
          </Resizing>
        )}
      </KsCard>
    </section>
  );
};

/** Glides to the height of its content. */
const Resizing = ({ children }: { children: ReactNode }) => {
  const frame = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const { style, firstElementChild: content } = frame.current!;
    const watcher = new ResizeObserver(() => {
      style.height = `${content!.clientHeight}px`;
    });
    watcher.observe(content!);
    return () => watcher.disconnect();
  }, []);
  return (
    <div ref={frame} className={styles.resizing}>
      <div>{children}</div>
    </div>
  );
};
