/** Starts the application anew. */
export const restart = () => location.reload()
