import type { ComponentProps } from "react";
import { Ks, KsMenu } from "@/config/themes";
import { S } from "@/generated/S";
import { useEditor, type AppEditor } from "../state/AppEditor";
import styles from "./Toolbar.module.css";
import { toolsOf, type Tool } from "./tools";

const colors = { primary: Ks.palette.accent, danger: Ks.palette.danger };

const ToolButton = ({
  tool: { icon: Icon, label, look },
  ...button
}: { tool: Tool } & ComponentProps<"button">) => (
  <button
    type="button"
    className={styles.tool}
    data-look={look}
    style={{ color: look && Ks.ink(colors[look]) }}
    {...button}
  >
    <Icon aria-hidden />
    <span>{label}</span>
  </button>
);

/** The bar at the bottom, whose tools follow the selection. */
export const Toolbar = ({ editor }: { editor: AppEditor }) => {
  const { selection } = useEditor(editor);
  return (
    <div className={styles.bar}>
      <div
        key={String(selection.length > 0)}
        role="toolbar"
        aria-label={S.avOptTools}
        className={styles.tools}
      >
        {toolsOf(editor).map((tool) => {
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
