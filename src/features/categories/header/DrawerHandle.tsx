import { motion } from 'motion/react';
import classes from './HeaderView.module.css';
import { headerStyles as styles } from './HeaderView.styles';
import type { Drawer } from './useDrawer';

/** The grip under the rows. Dragging it opens and closes the drawer. */
export function DrawerHandle({ drawer }: { drawer: Drawer }) {
  return (
    <motion.div
      className={classes.handle}
      style={styles.handle}
      onPanStart={drawer.onDragStart}
      onPan={(_, { offset }) => drawer.onDrag(offset.y)}
      onPanEnd={(_, { velocity }) => drawer.onDragEnd(velocity.y)}
    >
      <div style={styles.grip} />
    </motion.div>
  );
}
