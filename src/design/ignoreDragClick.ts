/** Only browsers report a press where a drag has ended. */
export const ignoreDragClick = () => {}
