import { useLayoutEffect, useRef, type ComponentProps } from "react";
import { Ks, KsMenu } from "@/config/themes";
import { S } from "@/generated/S";
import { useEditor, type AppEditor } from "../state/AppEditor";
import { markPage } from "@/utils/markPage";
import styles from "./Toolbar.module.css";
import { toolsOf, type Tool } from "./tools";

const colors = { primary: Ks.palette.accent, danger: Ks.palette.danger };

const ToolButton = ({
  tool: { icon: Icon, label, look },
  ...button
}: { tool: Tool } & ComponentProps<"button">) => (
  <button
    type="button"
    // The second half of a double tap would copy the copy.
    data-toggles
    className={styles.tool}
    data-look={look}
    style={{ color: look && Ks.ink(colors[look]) }}
    {...button}
  >
    <Icon />
    <span>{label}</span>
  </button>
);

/** Six tools share a phone's width. Where their words are too long for it, all of them get smaller alike. */
const useFittingLabels = (labels: string) => {
  const bar = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const tools = bar.current!;
    const fit = () => {
      tools.style.removeProperty("--fit");
      const { clientWidth, scrollWidth } = tools;
      if (scrollWidth > clientWidth) tools.style.setProperty("--fit", String(clientWidth / scrollWidth));
    };
    const watcher = new ResizeObserver(fit);
    watcher.observe(tools);
    fit();
    return () => watcher.disconnect();
    // oxlint-disable-next-line react/exhaustive-effect-dependencies -- Other words need another size.
  }, [labels]);
  return bar;
};

const underBar = markPage(styles.underBar!);

/** The bar at the bottom, whose tools follow the selection. */
export const Toolbar = ({ editor }: { editor: AppEditor }) => {
  const { selection } = useEditor(editor);
  const tools = toolsOf(editor);
  const bar = useFittingLabels(tools.map(({ label }) => label).join());
  return (
    <div ref={underBar} className={styles.bar}>
      <div
        key={String(selection.length > 0)}
        ref={bar}
        role="toolbar"
        aria-label={S.avOptTools}
        className={styles.tools}
      >
        {tools.map((tool) => {
          const { does, label } = tool;
          return typeof does === "function" ? (
            <ToolButton key={label} tool={tool} onClick={() => void does()} />
          ) : (
            <KsMenu key={label} items={does}>
              {(trigger) => <ToolButton tool={tool} {...trigger} />}
            </KsMenu>
          );
        })}
      </div>
    </div>
  );
};
