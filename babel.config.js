module.exports = (api) => {
  api.cache(true)
  // Rows read from the database must be drawn again when they change: no memoising compiler.
  return { presets: [['babel-preset-expo', { 'react-compiler': false }]] }
}
